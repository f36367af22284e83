package example.velkor.invest;

import android.Manifest;
import android.content.Intent;
import android.net.Uri;
import android.provider.Settings;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;

/** Whether the app may use the camera. `Plugin` itself checks and asks. Its script side is camera_access.ts. */
@CapacitorPlugin(name = "CameraAccess", permissions = @Permission(alias = "camera", strings = Manifest.permission.CAMERA))
public class CameraAccessPlugin extends Plugin {

    @PluginMethod
    public void openSettings(PluginCall call) {
        Uri app = Uri.fromParts("package", getContext().getPackageName(), null);
        getActivity().startActivity(new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, app));
        call.resolve();
    }
}
