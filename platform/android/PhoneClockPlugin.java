package example.velkor.invest;

import android.os.SystemClock;
import android.webkit.JavascriptInterface;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * A clock that nobody can set and that goes on while the phone sleeps. It is a JavaScript interface, since the methods
 * of plugins are asynchronous. Its script side is steady_clock.ts.
 */
@CapacitorPlugin(name = "PhoneClock")
public class PhoneClockPlugin extends Plugin {

    /** Adds the interface before the page loads: a page may not see one that is added later. */
    @Override
    public void load() {
        getBridge().getWebView().addJavascriptInterface(this, "phoneClock");
    }

    @JavascriptInterface
    public double now() {
        return SystemClock.elapsedRealtime();
    }
}
