package example.velkor.invest;

import android.content.Context;
import android.view.inputmethod.InputMethodManager;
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
            Object keyboard = getContext().getSystemService(Context.INPUT_METHOD_SERVICE);
            ((InputMethodManager) keyboard).showSoftInput(getBridge().getWebView(), 0);
            call.resolve();
        });
    }
}
