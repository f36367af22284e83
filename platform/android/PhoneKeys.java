package example.velkor.invest;

import android.os.SystemClock;
import android.security.keystore.KeyGenParameterSpec;
import android.security.keystore.KeyProperties;
import java.io.IOException;
import java.security.GeneralSecurityException;
import java.security.Key;
import java.security.KeyStore;
import java.security.UnrecoverableKeyException;
import javax.crypto.KeyGenerator;

/** Keys that never leave the phone's own key store. */
final class PhoneKeys {

    static final String CIPHER = "AES/GCM/NoPadding";
    private static final String STORE = "AndroidKeyStore";

    private PhoneKeys() {}

    /** Null when there is none, or none that the phone can still read. */
    static Key find(String name) throws GeneralSecurityException, IOException {
        KeyStore keys = open();
        for (int pause : new int[] { 0, 100, 200, 400, 800 }) {
            SystemClock.sleep(pause);
            try {
                return keys.getKey(name, null);
            } catch (UnrecoverableKeyException error) {
                // The key store may only be busy. Without the key, all that it has encrypted would be lost.
            }
        }
        keys.deleteEntry(name);
        return null;
    }

    static void delete(String name) throws GeneralSecurityException, IOException {
        open().deleteEntry(name);
    }

    private static KeyStore open() throws GeneralSecurityException, IOException {
        KeyStore keys = KeyStore.getInstance(STORE);
        keys.load(null);
        return keys;
    }

    /** The parameters of a key for `CIPHER`. */
    static KeyGenParameterSpec.Builder describe(String name) {
        return new KeyGenParameterSpec.Builder(name, KeyProperties.PURPOSE_ENCRYPT | KeyProperties.PURPOSE_DECRYPT)
            .setBlockModes(KeyProperties.BLOCK_MODE_GCM)
            .setEncryptionPaddings(KeyProperties.ENCRYPTION_PADDING_NONE);
    }

    /** Replaces an earlier key of the same name. */
    static Key make(KeyGenParameterSpec description) throws GeneralSecurityException {
        KeyGenerator generator = KeyGenerator.getInstance(KeyProperties.KEY_ALGORITHM_AES, STORE);
        generator.init(description);
        return generator.generateKey();
    }
}
