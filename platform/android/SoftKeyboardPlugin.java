package example.velkor.invest;

import android.content.Context;
import android.view.inputmethod.InputMethodManager;
import android.webkit.WebView;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** The phone's keyboard. Its script side is keyboard.ts. */
@CapacitorPlugin(name = "SoftKeyboard")
public class SoftKeyboardPlugin extends Plugin {

    @PluginMethod
    public void show(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            WebView page = getBridge().getWebView();
            // The keyboard opens only for the view that has the focus, and a tap on a page from elsewhere takes it away.
            page.requestFocus();
            Object keyboard = getContext().getSystemService(Context.INPUT_METHOD_SERVICE);
            ((InputMethodManager) keyboard).showSoftInput(page, 0);
            call.resolve();
        });
    }
}
