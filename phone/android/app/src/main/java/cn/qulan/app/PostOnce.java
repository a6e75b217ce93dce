package cn.qulan.app;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.plugin.util.HttpRequestHandler;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import java.util.Iterator;

/**
 * Posts what must not be done twice. Android sends a request again by itself when its connection closes without a reply,
 * save one whose body was streamed: that one it no longer has.
 */
@CapacitorPlugin(name = "PostOnce")
public class PostOnce extends Plugin {

    private static final int TIME_OUT = 60_000;

    @PluginMethod
    public void post(PluginCall call) {
        new Thread(() -> {
            try {
                call.resolve(send(call.getString("url"), call.getObject("headers"), call.getString("body")));
            } catch (IOException | RuntimeException failure) {
                call.reject("No reply");
            }
        }).start();
    }

    private static JSObject send(String url, JSObject headers, String text) throws IOException {
        byte[] body = text.getBytes(StandardCharsets.UTF_8);
        HttpURLConnection connection = (HttpURLConnection) new URL(url).openConnection();
        connection.setConnectTimeout(TIME_OUT);
        connection.setReadTimeout(TIME_OUT);
        connection.setRequestMethod("POST");
        connection.setDoOutput(true);
        connection.setFixedLengthStreamingMode(body.length);
        for (Iterator<String> names = headers.keys(); names.hasNext();) {
            String name = names.next();
            connection.setRequestProperty(name, headers.getString(name));
        }
        try (OutputStream out = connection.getOutputStream()) {
            out.write(body);
        }
        int status = connection.getResponseCode();
        try (InputStream reply = status < 400 ? connection.getInputStream() : connection.getErrorStream()) {
            return new JSObject().put("status", status).put("body", reply == null ? "" : HttpRequestHandler.readStreamAsString(reply));
        }
    }
}
