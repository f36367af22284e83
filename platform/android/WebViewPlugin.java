package example.velkor.invest;

import android.graphics.Bitmap;
import android.net.http.SslError;
import android.view.View;
import android.view.ViewGroup;
import android.webkit.ConsoleMessage;
import android.webkit.CookieManager;
import android.webkit.JavascriptInterface;
import android.webkit.PermissionRequest;
import android.webkit.SslErrorHandler;
import android.webkit.URLUtil;
import android.webkit.WebChromeClient;
import android.webkit.WebResourceError;
import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebStorage;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import com.getcapacitor.BridgeWebChromeClient;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Arrays;
import java.util.HashMap;
import java.util.HashSet;
import java.util.List;
import java.util.Map;
import java.util.Set;

/** Pages from elsewhere, each laid over the room that the app's own page keeps for it. Its script side is web_view.tsx. */
@CapacitorPlugin(name = "OutsidePages")
public class WebViewPlugin extends Plugin {

    private static final int FADE = 100;
    private static final List<String> CAMERA_AND_MICROPHONE = Arrays.asList(
        PermissionRequest.RESOURCE_VIDEO_CAPTURE,
        PermissionRequest.RESOURCE_AUDIO_CAPTURE
    );

    private final Map<String, WebView> views = new HashMap<>();
    /** Pages that were open when their client signed out: until they close, they may store their cookies again. */
    private final Set<String> former = new HashSet<>();
    private WebChromeClient chrome;
    private WebChromeClient cameraChrome;

    /** `BridgeWebChromeClient` registers for activity results, which is only possible before the activity starts. */
    @Override
    public void load() {
        chrome = new BridgeWebChromeClient(getBridge()) {
            /** Without this, a page could film without asking once the user has allowed it to another page. */
            @Override
            public void onPermissionRequest(PermissionRequest request) {
                request.deny();
            }
        };
        cameraChrome = new BridgeWebChromeClient(getBridge()) {
            /** Asks the user for camera and microphone, and denies everything else. */
            @Override
            public void onPermissionRequest(PermissionRequest request) {
                if (CAMERA_AND_MICROPHONE.containsAll(Arrays.asList(request.getResources()))) {
                    super.onPermissionRequest(request);
                } else {
                    request.deny();
                }
            }

            /**
             * Keeps the line out of Android's log, since it may hold secrets. Reports it for every open page: Android
             * does not say which one wrote it.
             */
            @Override
            public boolean onConsoleMessage(ConsoleMessage message) {
                String line = "[" + message.messageLevel() + "] " + message.message();
                for (String id : views.keySet()) {
                    tell(id, "logged", line);
                }
                return true;
            }

            /** An empty picture, in place of the grey play sign that Android shows until a video begins. */
            @Override
            public Bitmap getDefaultVideoPoster() {
                return Bitmap.createBitmap(1, 1, Bitmap.Config.ARGB_8888);
            }
        };
    }

    @PluginMethod
    public void open(PluginCall call) {
        String id = call.getString("id");
        String url = call.getString("url");
        String html = call.getString("html");
        getBridge().executeOnMainThread(() -> {
            WebView view = new WebView(getActivity());
            view.setVisibility(View.INVISIBLE);
            view.getSettings().setJavaScriptEnabled(true);
            view.getSettings().setDomStorageEnabled(true);
            view.getSettings().setMediaPlaybackRequiresUserGesture(false);
            // A bank confirms payments in a frame of the gateway's page, and would forget the client between two steps.
            CookieManager.getInstance().setAcceptThirdPartyCookies(view, true);
            view.setWebChromeClient(call.getBoolean("usesCamera", false) ? cameraChrome : chrome);
            view.setWebViewClient(new Observer(id, call.getString("script")));
            view.addJavascriptInterface(new Handlers(id), "app");
            view.setDownloadListener((address, agent, disposition, type, length) -> {
                JSObject file = new JSObject();
                file.put("url", address);
                file.put("type", type);
                file.put("name", URLUtil.guessFileName(address, disposition, type));
                tell(id, "offered", file.toString());
            });
            views.put(id, view);
            ((ViewGroup) getBridge().getWebView().getParent()).addView(view);
            if (html == null) {
                view.loadUrl(url);
            } else {
                view.loadDataWithBaseURL(url, html, "text/html", "utf-8", url);
            }
            call.resolve();
        });
    }

    @PluginMethod
    public void follow(PluginCall call) {
        with(call, view -> view.loadUrl(call.getString("url")));
    }

    @PluginMethod
    public void place(PluginCall call) {
        with(call, view -> {
            View app = getBridge().getWebView();
            view.setX(app.getX() + pixels(call, "x"));
            view.setY(app.getY() + pixels(call, "y"));
            ViewGroup.LayoutParams size = view.getLayoutParams();
            size.width = Math.round(pixels(call, "width"));
            size.height = Math.round(pixels(call, "height"));
            view.setLayoutParams(size);
            boolean isShown = call.getBoolean("isShown", false);
            if (isShown && view.getVisibility() != View.VISIBLE) {
                view.setAlpha(0);
                view.animate().alpha(1).setDuration(FADE);
            }
            view.setVisibility(isShown ? View.VISIBLE : View.INVISIBLE);
        });
    }

    @PluginMethod
    public void close(PluginCall call) {
        with(call, view -> {
            String id = call.getString("id");
            views.remove(id);
            destroy(view);
            if (former.remove(id)) {
                forgetAll(() -> {});
            }
        });
    }

    @PluginMethod
    public void cookies(PluginCall call) {
        JSObject answer = new JSObject();
        answer.put("cookies", CookieManager.getInstance().getCookie(call.getString("url")));
        call.resolve(answer);
    }

    /** Forgets what pages have stored on the phone, such as who signed in there. The app's own page stores nothing. */
    @PluginMethod
    public void forget(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            former.addAll(views.keySet());
            forgetAll(call::resolve);
        });
    }

    private void forgetAll(Runnable onDone) {
        WebStorage.getInstance().deleteAllData();
        getBridge().getWebView().clearCache(true);
        CookieManager.getInstance().removeAllCookies((isRemoved) -> {
            // Android keeps cookies on the disk for half a minute: if the app is ended before that, they are back.
            CookieManager.getInstance().flush();
            onDone.run();
        });
    }

    @Override
    protected void handleOnDestroy() {
        for (WebView view : views.values()) {
            destroy(view);
        }
        views.clear();
    }

    private static void destroy(WebView view) {
        ((ViewGroup) view.getParent()).removeView(view);
        view.destroy();
    }

    private interface Step {
        void take(WebView view);
    }

    private void with(PluginCall call, Step step) {
        getBridge().executeOnMainThread(() -> {
            WebView view = views.get(call.getString("id"));
            if (view != null) {
                step.take(view);
            }
            call.resolve();
        });
    }

    private float pixels(PluginCall call, String name) {
        return call.getFloat(name, 0f) * getContext().getResources().getDisplayMetrics().density;
    }

    private void tell(String id, String kind, String text) {
        JSObject event = new JSObject();
        event.put("id", id);
        event.put("kind", kind);
        event.put("text", text);
        notifyListeners("event", event);
    }

    private class Handlers {

        private final String id;

        Handlers(String id) {
            this.id = id;
        }

        @JavascriptInterface
        public void call(String text) {
            tell(id, "called", text);
        }
    }

    private class Observer extends WebViewClient {

        private final String id;
        private final String script;
        private volatile String page;

        Observer(String id, String script) {
            this.id = id;
            this.script = script;
        }

        @Override
        public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
            if (!request.isForMainFrame()) {
                return false;
            }
            tell(id, "asked", request.getUrl().toString());
            return true;
        }

        @Override
        public WebResourceResponse shouldInterceptRequest(WebView view, WebResourceRequest request) {
            if (request.isForMainFrame()) {
                page = request.getUrl().toString();
            }
            return null;
        }

        @Override
        public void onPageStarted(WebView view, String url, Bitmap icon) {
            tell(id, "started", url);
        }

        @Override
        public void onPageFinished(WebView view, String url) {
            if (script != null) {
                view.evaluateJavascript(script, null);
            }
        }

        @Override
        public void onReceivedError(WebView view, WebResourceRequest request, WebResourceError error) {
            if (request.isForMainFrame()) {
                tell(id, "failed", request.getUrl().toString());
            }
        }

        /** Fails only for the page's own address: a picture or a script from another host may be missing. */
        @Override
        public void onReceivedSslError(WebView view, SslErrorHandler handler, SslError error) {
            handler.cancel();
            if (error.getUrl().equals(page)) {
                tell(id, "failed", page);
            }
        }
    }
}
