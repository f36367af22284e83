package example.velkor.invest;

import android.os.SystemClock;
import android.text.TextUtils;
import android.util.Base64;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.net.CookieHandler;
import java.net.HttpURLConnection;
import java.net.InetAddress;
import java.net.SocketTimeoutException;
import java.net.URL;
import java.net.UnknownHostException;
import java.security.GeneralSecurityException;
import java.util.Iterator;
import java.util.List;
import java.util.Locale;
import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import javax.net.ssl.HostnameVerifier;
import javax.net.ssl.HttpsURLConnection;
import javax.net.ssl.SSLPeerUnverifiedException;
import javax.net.ssl.SSLSocketFactory;

/**
 * HTTP as it is on the wire: with every header, without following redirects, and with bodies as Base64, which the
 * bridge leaves unchanged. Its script side is native_transport.ts.
 */
@CapacitorPlugin(name = "WireHttp")
public class WireHttpPlugin extends Plugin {

    /** In bytes. An answer needs some ten times its size on its way to the page, and running out of memory ends the app. */
    private static final long LARGEST_ANSWER = Runtime.getRuntime().maxMemory() / 16;

    /** In milliseconds, and less than clients wait before they are told that no answer came. */
    private static final long LONGEST_CONNECTING = 50_000;

    /** In milliseconds. */
    private static final int LONGEST_PER_ADDRESS = 4_000;

    private final ExecutorService exchanges = Executors.newCachedThreadPool();

    /** How many addresses a host has. */
    private final Map<String, Integer> addresses = new ConcurrentHashMap<>();

    /** Wraps Android's own. Android reuses a connection only with the same verifier, so a new one abandons them all. */
    private volatile HostnameVerifier verifier;

    @Override
    public void load() {
        // Removes Capacitor's handler, which adds the cookies of web views to every request.
        CookieHandler.setDefault(null);
        // Not the default one: after an earlier load, that is wrapped already.
        SSLSocketFactory own = (SSLSocketFactory) SSLSocketFactory.getDefault();
        HttpsURLConnection.setDefaultSSLSocketFactory(new AbortingSocketFactory(own));
    }

    /**
     * Abandons kept connections, which may have died while the phone slept: requests on them time out, and an order
     * that never went out counts as unanswered.
     */
    @Override
    protected void handleOnStart() {
        verifier = null;
        // On another network a host may have other addresses, and dead ones would cost the whole time again.
        addresses.clear();
    }

    @PluginMethod
    public void send(PluginCall call) {
        exchanges.execute(() -> exchange(call));
    }

    private void exchange(PluginCall call) {
        // Goes on while the phone sleeps, unlike the time-outs.
        long begunAt = SystemClock.elapsedRealtime();
        boolean isConnected = false;
        HttpURLConnection connection = null;
        try {
            connection = prepare(call);
            byte[] body = Base64.decode(call.getString("body", ""), Base64.NO_WRAP);
            if (!connection.getRequestMethod().equals("GET")) {
                // Without this, Android retries by itself after a broken connection, and an order is placed twice.
                connection.setDoOutput(true);
                connection.setFixedLengthStreamingMode(body.length);
            }
            connection.connect();
            if (connection.getDoOutput() && SystemClock.elapsedRealtime() - begunAt > LONGEST_CONNECTING) {
                // Without this, an order from a dead zone goes out when the phone wakes up, maybe hours later.
                throw new SocketTimeoutException("Connected too late");
            }
            isConnected = true;
            if (connection.getDoOutput()) {
                connection.getOutputStream().write(body);
            }
            call.resolve(read(connection));
        } catch (Exception error) {
            call.reject(String.valueOf(error.getMessage()), problem(error, isConnected));
        } finally {
            if (connection != null) {
                connection.disconnect();
            }
        }
    }

    private HttpURLConnection prepare(PluginCall call) throws IOException {
        HttpURLConnection connection = (HttpURLConnection) new URL(call.getString("url")).openConnection();
        connection.setRequestMethod(call.getString("method"));
        connection.setConnectTimeout(timeoutPerAddress(connection.getURL().getHost(), call.getInt("connectTimeout", 0)));
        connection.setReadTimeout(call.getInt("receiveTimeout", 0));
        connection.setInstanceFollowRedirects(false);
        connection.setUseCaches(false);
        if (connection instanceof HttpsURLConnection) {
            leaveStaleConnections((HttpsURLConnection) connection);
        }
        JSObject headers = call.getObject("headers", new JSObject());
        for (Iterator<String> names = headers.keys(); names.hasNext();) {
            String name = names.next();
            connection.setRequestProperty(name, headers.getString(name));
        }
        return connection;
    }

    /**
     * Android tries the addresses of a host one after the other, each for the whole time. Where IPv6 is broken, some are
     * dead: signing in would take minutes.
     */
    private int timeoutPerAddress(String host, int timeout) {
        try {
            Integer count = addresses.get(host);
            if (count == null) {
                count = InetAddress.getAllByName(host).length;
                addresses.put(host, count);
            }
            return count == 1 ? timeout : Math.min(timeout, LONGEST_PER_ADDRESS);
        } catch (UnknownHostException error) {
            // A proxy may know it.
            return timeout;
        }
    }

    private void leaveStaleConnections(HttpsURLConnection connection) {
        HostnameVerifier current = verifier;
        if (current == null) {
            current = connection.getHostnameVerifier()::verify;
            verifier = current;
        }
        connection.setHostnameVerifier(current);
    }

    private static JSObject read(HttpURLConnection connection) throws IOException {
        int status = connection.getResponseCode();
        JSObject headers = new JSObject();
        for (Map.Entry<String, List<String>> header : connection.getHeaderFields().entrySet()) {
            if (header.getKey() != null) {
                headers.put(header.getKey().toLowerCase(Locale.ROOT), TextUtils.join(", ", header.getValue()));
            }
        }
        ByteArrayOutputStream body = new ByteArrayOutputStream();
        try (InputStream stream = status < 400 ? connection.getInputStream() : connection.getErrorStream()) {
            byte[] piece = new byte[16384];
            for (int length = stream == null ? -1 : stream.read(piece); length != -1; length = stream.read(piece)) {
                if (Math.max(connection.getContentLength(), body.size()) > LARGEST_ANSWER) {
                    throw new TooLarge();
                }
                body.write(piece, 0, length);
            }
        }
        JSObject answer = new JSObject();
        answer.put("status", status);
        answer.put("headers", headers);
        answer.put("body", Base64.encodeToString(body.toByteArray(), Base64.NO_WRAP));
        return answer;
    }

    private static class TooLarge extends IOException {

        TooLarge() {
            super("The answer is too large");
        }
    }

    private static String problem(Exception error, boolean isConnected) {
        if (error instanceof TooLarge) {
            return "tooLarge";
        }
        if (error instanceof SocketTimeoutException) {
            return isConnected ? "receiveTimeout" : "connectionTimeout";
        }
        // A broken connection is an `SSLException` too, but not one of the certificate.
        boolean isUntrusted =
            error instanceof SSLPeerUnverifiedException || error.getCause() instanceof GeneralSecurityException;
        if (isUntrusted) {
            return "badCertificate";
        }
        return isConnected ? "connectionLost" : "connectionError";
    }
}
