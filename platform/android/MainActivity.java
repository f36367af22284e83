package example.velkor.invest;

import android.content.Intent;
import android.graphics.Color;
import android.os.Build;
import android.os.Bundle;
import android.view.WindowManager;
import androidx.activity.EdgeToEdge;
import androidx.core.view.ViewCompat;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    public void onCreate(Bundle savedInstanceState) {
        registerPlugin(WireHttpPlugin.class);
        registerPlugin(SecureStorePlugin.class);
        registerPlugin(FilesPlugin.class);
        registerPlugin(BiometricsPlugin.class);
        registerPlugin(WebViewPlugin.class);
        registerPlugin(PushServicePlugin.class);
        registerPlugin(SoftKeyboardPlugin.class);
        registerPlugin(CameraAccessPlugin.class);
        registerPlugin(PhoneClockPlugin.class);
        if (savedInstanceState != null || isFromRecentApps()) {
            // Android repeats the first, now stale intent: an old notification would open its page again.
            setIntent(new Intent(Intent.ACTION_MAIN));
        }
        // Keeps the client's accounts out of the list of recent apps.
        getWindow().addFlags(WindowManager.LayoutParams.FLAG_SECURE);
        // Up to Android 10, apps cannot tell the navigation bar from the keyboard: with Capacitor's handling, pages would lie
        // under that bar, or vanish while somebody types. There, Android itself keeps them clear of both.
        boolean isEdgeToEdge = Build.VERSION.SDK_INT >= Build.VERSION_CODES.R;
        if (isEdgeToEdge) {
            EdgeToEdge.enable(this);
            // Old phones would show white navigation buttons on a white bar.
            getWindow().setNavigationBarColor(Color.TRANSPARENT);
        }
        super.onCreate(savedInstanceState);
        if (!isEdgeToEdge) {
            ViewCompat.setOnApplyWindowInsetsListener(getWindow().getDecorView(), null);
        }
        // There is no web view while the phone updates it: `no_webview.xml` is shown instead.
        if (getBridge() != null) {
            // Ignores the phone's font size: the layout of the screens would not fit larger texts.
            getBridge().getWebView().getSettings().setTextZoom(100);
        }
    }

    private boolean isFromRecentApps() {
        return (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    }
}
