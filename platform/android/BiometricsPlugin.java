package example.velkor.invest;

import android.content.pm.PackageManager;
import android.security.keystore.KeyPermanentlyInvalidatedException;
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
import java.io.IOException;
import java.security.GeneralSecurityException;
import java.security.Key;
import java.util.ArrayList;
import java.util.List;
import javax.crypto.Cipher;

/**
 * Unlocks the app by finger or face, with a key from the phone's key store. Android invalidates that key when another
 * finger or face is enrolled: a thief could add their own. Its script side is biometrics.ts.
 */
@CapacitorPlugin(name = "Biometrics")
public class BiometricsPlugin extends Plugin {

    private static final String KEY = "biometrics";

    @PluginMethod
    public void enrolled(PluginCall call) {
        try {
            JSArray types = new JSArray();
            if (hasEnrolled()) {
                if (call.getBoolean("accept", false)) {
                    PhoneKeys.make(
                        PhoneKeys.describe(KEY)
                            .setUserAuthenticationRequired(true)
                            .setInvalidatedByBiometricEnrollment(true)
                            .build()
                    );
                }
                if (lock() != null) {
                    types.put(type());
                }
            }
            JSObject answer = new JSObject();
            answer.put("types", types);
            call.resolve(answer);
        } catch (Exception error) {
            call.reject("The phone's biometrics cannot be used", error);
        }
    }

    private boolean hasEnrolled() {
        int status = BiometricManager.from(getContext()).canAuthenticate(Authenticators.BIOMETRIC_STRONG);
        return status == BiometricManager.BIOMETRIC_SUCCESS;
    }

    /** A cipher with the key; null without a key, or when a finger or face was enrolled after the key was made. */
    private static Cipher lock() throws GeneralSecurityException, IOException {
        Key key = PhoneKeys.find(KEY);
        if (key == null) {
            return null;
        }
        Cipher lock = Cipher.getInstance(PhoneKeys.CIPHER);
        try {
            lock.init(Cipher.ENCRYPT_MODE, key);
            return lock;
        } catch (KeyPermanentlyInvalidatedException error) {
            return null;
        }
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
        return sensors.size() == 1 ? sensors.get(0) : "strong";
    }

    @PluginMethod
    public void authenticate(PluginCall call) {
        try {
            Cipher lock = lock();
            if (lock == null) {
                answer(call, false);
            } else {
                ask(call, new BiometricPrompt.CryptoObject(lock));
            }
        } catch (Exception error) {
            call.reject("The phone's biometrics cannot be used", error);
        }
    }

    private void ask(PluginCall call, BiometricPrompt.CryptoObject lock) {
        BiometricPrompt.PromptInfo prompt = new BiometricPrompt.PromptInfo.Builder()
            .setTitle(call.getString("title"))
            .setSubtitle(call.getString("hint"))
            .setDescription(call.getString("reason"))
            .setNegativeButtonText(call.getString("cancel"))
            .setAllowedAuthenticators(Authenticators.BIOMETRIC_STRONG)
            .setConfirmationRequired(true)
            .build();
        AppCompatActivity activity = getActivity();
        activity.runOnUiThread(() -> {
            if (activity.getSupportFragmentManager().isStateSaved()) {
                // The app has left the screen: no prompt would show or answer, and its page would wait for ever.
                answer(call, false);
                return;
            }
            new BiometricPrompt(activity, ContextCompat.getMainExecutor(activity), new Answer(call)).authenticate(prompt, lock);
        });
    }

    private static void answer(PluginCall call, boolean isPassed) {
        JSObject answer = new JSObject();
        answer.put("isPassed", isPassed);
        call.resolve(answer);
    }

    /** Leaves out `onAuthenticationFailed`: the prompt goes on after a finger that it does not recognise. */
    private static class Answer extends BiometricPrompt.AuthenticationCallback {

        private final PluginCall call;

        Answer(PluginCall call) {
            this.call = call;
        }

        @Override
        public void onAuthenticationSucceeded(BiometricPrompt.AuthenticationResult result) {
            answer(call, true);
        }

        @Override
        public void onAuthenticationError(int code, CharSequence message) {
            answer(call, false);
        }
    }
}
