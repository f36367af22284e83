package example.velkor.invest;

import android.os.SystemClock;
import android.webkit.JavascriptInterface;

/** A clock that nobody can set and that goes on while the phone sleeps. Pages ask it at once, which no plugin allows. */
public class PhoneClock {

    @JavascriptInterface
    public double now() {
        return SystemClock.elapsedRealtime();
    }
}
