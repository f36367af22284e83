package example.velkor.invest;

import android.app.KeyguardManager;
import android.content.Context;
import android.content.SharedPreferences;
import android.os.Build;
import android.os.SystemClock;
import android.security.keystore.KeyGenParameterSpec;
import android.util.Base64;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.security.GeneralSecurityException;
import java.security.Key;
import java.util.Arrays;
import javax.crypto.AEADBadTagException;
import javax.crypto.Cipher;
import javax.crypto.spec.GCMParameterSpec;

/**
 * Texts by key, encrypted with a key that never leaves the phone's own key store. Its script side is
 * secure_store.ts.
 */
@CapacitorPlugin(name = "SecureStore")
public class SecureStorePlugin extends Plugin {

    private static final String NAME = "secure_store";
    private static final int IV_BYTES = 12;
    private static final int TAG_BITS = 128;

    private Key key;

    @PluginMethod
    public void read(PluginCall call) {
        withKey(call, "The secure store cannot be read", (ownKey) -> {
            String sealed = entries().getString(call.getString("key"), null);
            JSObject answer = new JSObject();
            answer.put("value", sealed == null ? null : open(sealed, ownKey));
            call.resolve(answer);
        });
    }

    @PluginMethod
    public void write(PluginCall call) {
        String name = call.getString("key");
        String value = call.getString("value");
        if (value == null) {
            // Removes the entry.
            save(call, entries().edit().putString(name, null));
            return;
        }
        withKey(call, "The secure store cannot be written", (ownKey) ->
            save(call, entries().edit().putString(name, seal(value, ownKey)))
        );
    }

    private interface Step {
        void take(Key key) throws GeneralSecurityException;
    }

    /** Tries twice, the second time with a newly loaded key: the phone may have dropped the cached one, or be busy. */
    private void withKey(PluginCall call, String failure, Step step) {
        try {
            try {
                step.take(key());
            } catch (Exception error) {
                key = null;
                SystemClock.sleep(100);
                step.take(key());
            }
        } catch (Exception error) {
            key = null;
            call.reject(failure, error);
        }
    }

    @PluginMethod
    public void deleteAll(PluginCall call) {
        try {
            if (!entries().edit().clear().commit()) {
                // The disk is full and keeps the entries: without their key, nobody can read them after a restart.
                PhoneKeys.delete(NAME);
                key = null;
            }
            call.resolve();
        } catch (Exception error) {
            call.reject("The secure store cannot be emptied", error);
        }
    }

    private static void save(PluginCall call, SharedPreferences.Editor change) {
        if (change.commit()) {
            call.resolve();
        } else {
            call.reject("The secure store cannot be written", "STORAGE_FULL");
        }
    }

    private SharedPreferences entries() {
        return getContext().getSharedPreferences(NAME, Context.MODE_PRIVATE);
    }

    private static String seal(String value, Key key) throws GeneralSecurityException {
        Cipher cipher = Cipher.getInstance(PhoneKeys.CIPHER);
        cipher.init(Cipher.ENCRYPT_MODE, key);
        byte[] iv = cipher.getIV();
        byte[] data = cipher.doFinal(value.getBytes(StandardCharsets.UTF_8));
        byte[] sealed = Arrays.copyOf(iv, iv.length + data.length);
        System.arraycopy(data, 0, sealed, iv.length, data.length);
        return Base64.encodeToString(sealed, Base64.NO_WRAP);
    }

    private static String open(String text, Key key) throws GeneralSecurityException {
        byte[] sealed = Base64.decode(text, Base64.NO_WRAP);
        Cipher cipher = Cipher.getInstance(PhoneKeys.CIPHER);
        cipher.init(Cipher.DECRYPT_MODE, key, new GCMParameterSpec(TAG_BITS, sealed, 0, IV_BYTES));
        try {
            return new String(cipher.doFinal(sealed, IV_BYTES, sealed.length - IV_BYTES), StandardCharsets.UTF_8);
        } catch (AEADBadTagException error) {
            // Encrypted with a key that is gone, so the value is lost.
            return null;
        }
    }

    private Key key() throws GeneralSecurityException, IOException {
        if (key == null) {
            key = PhoneKeys.find(NAME);
        }
        if (key == null) {
            // Entries without their key, such as those copied from another phone, cannot be read any more.
            entries().edit().clear().commit();
            key = PhoneKeys.make(describeKey().build());
        }
        return key;
    }

    /**
     * The key works only while the phone is unlocked. There are two exceptions. Before Android 15 it would fail for
     * users who unlock with their face or a watch. Without a screen lock the phone may refuse to make such a key.
     */
    private KeyGenParameterSpec.Builder describeKey() {
        KeyGenParameterSpec.Builder description = PhoneKeys.describe(NAME);
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.VANILLA_ICE_CREAM && hasScreenLock()) {
            description.setUnlockedDeviceRequired(true);
        }
        return description;
    }

    private boolean hasScreenLock() {
        return ((KeyguardManager) getContext().getSystemService(Context.KEYGUARD_SERVICE)).isDeviceSecure();
    }
}
