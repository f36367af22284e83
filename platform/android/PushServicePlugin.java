package example.velkor.invest;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Tells whether this build has a `google-services.json`: without it, asking for a push token crashes the app. */
@CapacitorPlugin(name = "PushService")
public class PushServicePlugin extends Plugin {

    @PluginMethod
    public void isAvailable(PluginCall call) {
        String app = getContext().getPackageName();
        boolean isAvailable = getContext().getResources().getIdentifier("google_app_id", "string", app) != 0;
        call.resolve(new JSObject().put("isAvailable", isAvailable));
    }
}
