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
import java.util.concurrent.Executors;
import java.util.concurrent.Future;
import java.util.concurrent.ScheduledExecutorService;
import java.util.concurrent.TimeUnit;

/**
 * Posts what must not be done twice. Android sends a request again by itself when its connection closes without a reply,
 * save one whose body was streamed: that one it no longer has.
 */
@CapacitorPlugin(name = "PostOnce")
public class PostOnce extends Plugin {

    private static final ScheduledExecutorService CLOCK = Executors.newSingleThreadScheduledExecutor();

    @PluginMethod
    public void post(PluginCall call) {
        new Thread(() -> {
            try {
                HttpURLConnection connection = (HttpURLConnection) new URL(call.getString("url")).openConnection();
                // One end for connecting, sending and reading: nothing may arrive once the app has said that no reply came.
                Future<?> end = CLOCK.schedule(connection::disconnect, call.getInt("timeOut"), TimeUnit.MILLISECONDS);
                try {
                    call.resolve(send(connection, call.getObject("headers"), call.getString("body")));
                } finally {
                    end.cancel(false);
                }
            } catch (IOException | RuntimeException failure) {
                call.reject("No reply");
            }
        }).start();
    }

    private static JSObject send(HttpURLConnection connection, JSObject headers, String text) throws IOException {
        byte[] body = text.getBytes(StandardCharsets.UTF_8);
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
