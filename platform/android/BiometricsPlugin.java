package example.velkor.invest;

import android.content.pm.PackageManager;
import androidx.appcompat.app.AppCompatActivity;
import androidx.biometric.BiometricManager;
import androidx.biometric.BiometricManager.Authenticators;
import androidx.biometric.BiometricPrompt;
import androidx.core.content.ContextCompat;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.ArrayList;
import java.util.List;

/** Knows the phone's user by finger or face. Its script side is biometrics.ts. */
@CapacitorPlugin(name = "Biometrics")
public class BiometricsPlugin extends Plugin {

    @PluginMethod
    public void enrolled(PluginCall call) {
        JSArray types = new JSArray();
        if (accepts(Authenticators.BIOMETRIC_WEAK)) {
            types.put(type());
        }
        JSObject answer = new JSObject();
        answer.put("types", types);
        call.resolve(answer);
    }

    private boolean accepts(int authenticators) {
        int status = BiometricManager.from(getContext()).canAuthenticate(authenticators);
        return status == BiometricManager.BIOMETRIC_SUCCESS;
    }

    /** Android does not tell which of several sensors the user has set up. */
    private String type() {
        PackageManager phone = getContext().getPackageManager();
        List<String> sensors = new ArrayList<>();
        if (phone.hasSystemFeature(PackageManager.FEATURE_FINGERPRINT)) {
            sensors.add("fingerprint");
        }
        if (phone.hasSystemFeature(PackageManager.FEATURE_FACE)) {
            sensors.add("face");
        }
        if (phone.hasSystemFeature(PackageManager.FEATURE_IRIS)) {
            sensors.add("iris");
        }
        if (sensors.size() == 1) {
            return sensors.get(0);
        }
        return accepts(Authenticators.BIOMETRIC_STRONG) ? "strong" : "weak";
    }

    @PluginMethod
    public void authenticate(PluginCall call) {
        BiometricPrompt.PromptInfo prompt = new BiometricPrompt.PromptInfo.Builder()
            .setTitle(call.getString("title"))
            .setSubtitle(call.getString("hint"))
            .setDescription(call.getString("reason"))
            .setNegativeButtonText(call.getString("cancel"))
            .setAllowedAuthenticators(Authenticators.BIOMETRIC_WEAK)
            .setConfirmationRequired(true)
            .build();
        AppCompatActivity activity = getActivity();
        activity.runOnUiThread(() ->
            new BiometricPrompt(activity, ContextCompat.getMainExecutor(activity), new Answer(call)).authenticate(prompt)
        );
    }

    /** A finger that is not recognised does not end the prompt. */
    private static class Answer extends BiometricPrompt.AuthenticationCallback {

        private final PluginCall call;

        Answer(PluginCall call) {
            this.call = call;
        }

        @Override
        public void onAuthenticationSucceeded(BiometricPrompt.AuthenticationResult result) {
            answer(true);
        }

        @Override
        public void onAuthenticationError(int code, CharSequence message) {
            answer(false);
        }

        private void answer(boolean isPassed) {
            JSObject answer = new JSObject();
            answer.put("isPassed", isPassed);
            call.resolve(answer);
        }
    }
}
