package example.velkor.invest;

import android.os.SystemClock;
import android.webkit.JavascriptInterface;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * A clock that nobody can set and that goes on while the phone sleeps. The page asks it at once, which no plugin's method
 * allows. Its script side is steady_clock.ts.
 */
@CapacitorPlugin(name = "PhoneClock")
public class PhoneClockPlugin extends Plugin {

    /** Here, since a page that already loads need not see it. */
    @Override
    public void load() {
        getBridge().getWebView().addJavascriptInterface(this, "phoneClock");
    }

    @JavascriptInterface
    public double now() {
        return SystemClock.elapsedRealtime();
    }
}
