package example.velkor.invest;

import android.content.Intent;
import android.graphics.Color;
import android.os.Bundle;
import android.view.WindowManager;
import androidx.activity.EdgeToEdge;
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
            // A stale intent: the notification that started the app back then would be opened once more.
            setIntent(new Intent(Intent.ACTION_MAIN));
        }
        // The list of recent apps would show what the client owns.
        getWindow().addFlags(WindowManager.LayoutParams.FLAG_SECURE);
        EdgeToEdge.enable(this);
        // Old phones would lay a white bar under white buttons.
        getWindow().setNavigationBarColor(Color.TRANSPARENT);
        super.onCreate(savedInstanceState);
        // While the phone updates its web view there is none, and a notice stands there instead.
        if (getBridge() != null) {
            // The screens are drawn to scale with their texts, whatever the phone's font size is.
            getBridge().getWebView().getSettings().setTextZoom(100);
        }
    }

    private boolean isFromRecentApps() {
        return (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
    }
}
