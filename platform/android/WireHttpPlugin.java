package example.velkor.invest;

import android.util.Base64;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.net.HttpURLConnection;
import java.net.SocketTimeoutException;
import java.net.URL;
import java.util.Iterator;
import java.util.List;
import java.util.Locale;
import java.util.Map;
import java.util.Set;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import javax.net.ssl.SSLException;

/**
 * HTTP as it is on the wire: every header, redirects left alone when asked, and bodies as Base64 that nobody
 * interprets on the way. Its script side is native_transport.ts.
 */
@CapacitorPlugin(name = "WireHttp")
public class WireHttpPlugin extends Plugin {

    private final ExecutorService exchanges = Executors.newCachedThreadPool();
    private final Map<String, HttpURLConnection> open = new ConcurrentHashMap<>();
    private final Set<String> cancelled = ConcurrentHashMap.newKeySet();

    @PluginMethod
    public void send(PluginCall call) {
        exchanges.execute(() -> exchange(call));
    }

    @PluginMethod
    public void cancel(PluginCall call) {
        String id = call.getString("id");
        HttpURLConnection connection = open.get(id);
        if (connection != null) {
            cancelled.add(id);
            exchanges.execute(connection::disconnect);
        }
        call.resolve();
    }

    private void exchange(PluginCall call) {
        String id = call.getString("id");
        boolean isConnected = false;
        HttpURLConnection connection = null;
        try {
            connection = prepare(call);
            open.put(id, connection);
            connection.connect();
            isConnected = true;
            String body = call.getString("body");
            if (body != null) {
                connection.getOutputStream().write(Base64.decode(body, Base64.NO_WRAP));
            }
            call.resolve(read(connection));
        } catch (Exception error) {
            call.reject(String.valueOf(error.getMessage()), problem(error, isConnected, cancelled.contains(id)));
        } finally {
            open.remove(id);
            cancelled.remove(id);
            if (connection != null) {
                connection.disconnect();
            }
        }
    }

    private static HttpURLConnection prepare(PluginCall call) throws IOException {
        HttpURLConnection connection = (HttpURLConnection) new URL(call.getString("url")).openConnection();
        connection.setRequestMethod(call.getString("method"));
        connection.setConnectTimeout(call.getInt("connectTimeout", 0));
        connection.setReadTimeout(call.getInt("receiveTimeout", 0));
        connection.setInstanceFollowRedirects(call.getBoolean("followRedirects", true));
        connection.setUseCaches(false);
        connection.setDoOutput(call.getString("body") != null);
        JSObject headers = call.getObject("headers", new JSObject());
        for (Iterator<String> names = headers.keys(); names.hasNext();) {
            String name = names.next();
            connection.setRequestProperty(name, headers.getString(name));
        }
        return connection;
    }

    private static JSObject read(HttpURLConnection connection) throws IOException {
        int status = connection.getResponseCode();
        JSObject headers = new JSObject();
        for (Map.Entry<String, List<String>> header : connection.getHeaderFields().entrySet()) {
            if (header.getKey() != null) {
                headers.put(header.getKey().toLowerCase(Locale.ROOT), String.join(", ", header.getValue()));
            }
        }
        ByteArrayOutputStream body = new ByteArrayOutputStream();
        try (InputStream stream = status < 400 ? connection.getInputStream() : connection.getErrorStream()) {
            byte[] piece = new byte[16384];
            for (int length = stream == null ? -1 : stream.read(piece); length != -1; length = stream.read(piece)) {
                body.write(piece, 0, length);
            }
        }
        JSObject answer = new JSObject();
        answer.put("status", status);
        answer.put("headers", headers);
        answer.put("body", Base64.encodeToString(body.toByteArray(), Base64.NO_WRAP));
        return answer;
    }

    private static String problem(Exception error, boolean isConnected, boolean isCancelled) {
        if (isCancelled) {
            return "cancel";
        }
        if (error instanceof SocketTimeoutException) {
            return isConnected ? "receiveTimeout" : "connectionTimeout";
        }
        return error instanceof SSLException ? "badCertificate" : "connectionError";
    }
}
