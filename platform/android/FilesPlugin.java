package example.velkor.invest;

import android.Manifest;
import android.content.ContentResolver;
import android.content.ContentValues;
import android.content.Intent;
import android.media.MediaScannerConnection;
import android.net.Uri;
import android.os.Build;
import android.os.Environment;
import android.provider.MediaStore;
import android.system.ErrnoException;
import android.system.OsConstants;
import android.util.Base64;
import androidx.core.content.FileProvider;
import com.getcapacitor.JSObject;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;
import java.io.DataInputStream;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.OutputStream;

/** The app's own documents, the phone's public downloads and pictures, and its viewers. Its script side is files.ts. */
@CapacitorPlugin(
    name = "Files",
    permissions = @Permission(alias = "storage", strings = { Manifest.permission.WRITE_EXTERNAL_STORAGE })
)
public class FilesPlugin extends Plugin {

    @PluginMethod
    public void writeDocument(PluginCall call) {
        try {
            write(document(call), call);
            call.resolve();
        } catch (Exception error) {
            reject(call, "The document cannot be written", error);
        }
    }

    @PluginMethod
    public void readDocument(PluginCall call) {
        File document = document(call);
        JSObject answer = new JSObject();
        if (!document.exists()) {
            call.resolve(answer);
            return;
        }
        try (DataInputStream stream = new DataInputStream(new FileInputStream(document))) {
            byte[] bytes = new byte[(int) document.length()];
            stream.readFully(bytes);
            answer.put("data", Base64.encodeToString(bytes, Base64.NO_WRAP));
            call.resolve(answer);
        } catch (IOException error) {
            call.reject("The document cannot be read", error);
        }
    }

    @PluginMethod
    public void deleteDocument(PluginCall call) {
        File document = document(call);
        if (document.delete() || !document.exists()) {
            call.resolve();
        } else {
            call.reject("The document cannot be deleted");
        }
    }

    @PluginMethod
    public void deleteDocuments(PluginCall call) {
        deleteAll(call, folder(getContext().getFilesDir()), folder(getContext().getCacheDir()));
    }

    /** The web view has the camera save its photos in this folder. */
    @PluginMethod
    public void deletePhotos(PluginCall call) {
        deleteAll(call, getContext().getExternalFilesDir(Environment.DIRECTORY_PICTURES));
    }

    @PluginMethod
    public void saveToDownloads(PluginCall call) {
        saveWhenPermitted(call);
    }

    @PluginMethod
    public void saveToGallery(PluginCall call) {
        saveWhenPermitted(call);
    }

    private void saveWhenPermitted(PluginCall call) {
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q || maySave()) {
            save(call);
        } else {
            requestPermissionForAlias("storage", call, "saveIfPermitted");
        }
    }

    @PluginMethod
    public void open(PluginCall call) {
        try {
            File file = new File(folder(getContext().getCacheDir()), new File(call.getString("name")).getName());
            write(file, call);
            Uri address = FileProvider.getUriForFile(getContext(), getContext().getPackageName() + ".fileprovider", file);
            String type = call.getString("type", "");
            // Without a type, the phone guesses it from the file's name.
            String known = type.isEmpty() ? getContext().getContentResolver().getType(address) : type;
            Intent view = new Intent(Intent.ACTION_VIEW).setDataAndType(address, known);
            getActivity().startActivity(view.addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION));
            call.resolve();
        } catch (Exception error) {
            reject(call, "The file cannot be opened", error);
        }
    }

    @PermissionCallback
    private void saveIfPermitted(PluginCall call) {
        if (maySave()) {
            save(call);
        } else {
            call.reject("Storage permission denied", "PERMISSION_DENIED");
        }
    }

    private static boolean isForGallery(PluginCall call) {
        return call.getMethodName().equals("saveToGallery");
    }

    private boolean maySave() {
        return getPermissionState("storage") == PermissionState.GRANTED;
    }

    private void save(PluginCall call) {
        try {
            String savedAs = Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q ? saveToCollection(call) : saveToFolder(call);
            JSObject answer = new JSObject();
            answer.put("savedAs", savedAs);
            call.resolve(answer);
        } catch (Exception error) {
            reject(call, "The file cannot be saved", error);
        }
    }

    private String saveToCollection(PluginCall call) throws IOException {
        ContentResolver resolver = getContext().getContentResolver();
        String name = call.getString("name");
        Uri saved;
        try {
            saved = createEntry(call, name);
        } catch (IllegalStateException error) {
            // Android numbers a name that is taken, but refuses it once there are 32 such files.
            saved = createEntry(call, System.currentTimeMillis() + "_" + name);
        }
        if (saved == null) {
            throw new IOException("The phone has no place for it");
        }
        try {
            write(resolver.openOutputStream(saved), call);
        } catch (Exception error) {
            resolver.delete(saved, null, null);
            throw error;
        }
        return saved.toString();
    }

    private Uri createEntry(PluginCall call, String name) {
        ContentValues entry = new ContentValues();
        entry.put(MediaStore.MediaColumns.DISPLAY_NAME, name);
        entry.put(MediaStore.MediaColumns.MIME_TYPE, call.getString("type"));
        Uri collection = isForGallery(call)
            ? MediaStore.Images.Media.EXTERNAL_CONTENT_URI
            : MediaStore.Downloads.EXTERNAL_CONTENT_URI;
        return getContext().getContentResolver().insert(collection, entry);
    }

    private String saveToFolder(PluginCall call) throws IOException {
        File folder = Environment.getExternalStoragePublicDirectory(
            isForGallery(call) ? Environment.DIRECTORY_PICTURES : Environment.DIRECTORY_DOWNLOADS
        );
        folder.mkdirs();
        File file = createFile(folder, call.getString("name"));
        write(file, call);
        // The gallery does not show a file before it is scanned.
        MediaScannerConnection.scanFile(getContext(), new String[] { file.getPath() }, null, null);
        return file.getPath();
    }

    /** Numbers a name that is taken, so as not to overwrite a file. Android 10 and later do so themselves. */
    private static File createFile(File folder, String name) throws IOException {
        File file = new File(folder, name);
        for (int count = 1; !file.createNewFile(); count++) {
            file = new File(folder, name.replaceFirst("(\\.\\w+)?$", " (" + count + ")$1"));
        }
        return file;
    }

    private static void deleteAll(PluginCall call, File... folders) {
        boolean isDeleted = true;
        for (File folder : folders) {
            File[] files = folder == null ? null : folder.listFiles();
            for (File file : files == null ? new File[0] : files) {
                isDeleted &= file.delete();
            }
        }
        if (isDeleted) {
            call.resolve();
        } else {
            call.reject("Not all files can be deleted");
        }
    }

    private File document(PluginCall call) {
        return new File(folder(getContext().getFilesDir()), call.getString("name"));
    }

    /** Keeps the app's documents apart from files of Android and of libraries, which `deleteAll` must not delete. */
    private static File folder(File parent) {
        File folder = new File(parent, "documents");
        folder.mkdirs();
        return folder;
    }

    private static void reject(PluginCall call, String problem, Exception error) {
        Throwable cause = error.getCause();
        boolean isFull = cause instanceof ErrnoException && ((ErrnoException) cause).errno == OsConstants.ENOSPC;
        call.reject(problem, isFull ? "STORAGE_FULL" : null, error);
    }

    /** Deletes what a full disk has cut off. */
    private static void write(File file, PluginCall call) throws IOException {
        try {
            write(new FileOutputStream(file), call);
        } catch (Exception error) {
            file.delete();
            throw error;
        }
    }

    private static void write(OutputStream stream, PluginCall call) throws IOException {
        try (OutputStream open = stream) {
            open.write(Base64.decode(call.getString("data"), Base64.NO_WRAP));
        }
    }
}
