package example.velkor.invest;

import java.io.IOException;
import java.net.InetAddress;
import java.net.Socket;
import javax.net.ssl.SSLSocketFactory;

/**
 * Makes connections that drop what they have not delivered when they are closed. Android's own go on delivering it for
 * minutes: an order from a dead zone would be carried out after its client was told that no answer came.
 */
class AbortingSocketFactory extends SSLSocketFactory {

    private final SSLSocketFactory factory;

    AbortingSocketFactory(SSLSocketFactory factory) {
        this.factory = factory;
    }

    private static Socket abortOnClose(Socket socket) throws IOException {
        socket.setSoLinger(true, 0);
        return socket;
    }

    /** The one that `HttpsURLConnection` calls, with a socket that is connected already. */
    @Override
    public Socket createSocket(Socket connected, String host, int port, boolean autoClose) throws IOException {
        return factory.createSocket(abortOnClose(connected), host, port, autoClose);
    }

    @Override
    public Socket createSocket() throws IOException {
        return abortOnClose(factory.createSocket());
    }

    @Override
    public Socket createSocket(String host, int port) throws IOException {
        return abortOnClose(factory.createSocket(host, port));
    }

    @Override
    public Socket createSocket(String host, int port, InetAddress from, int fromPort) throws IOException {
        return abortOnClose(factory.createSocket(host, port, from, fromPort));
    }

    @Override
    public Socket createSocket(InetAddress host, int port) throws IOException {
        return abortOnClose(factory.createSocket(host, port));
    }

    @Override
    public Socket createSocket(InetAddress host, int port, InetAddress from, int fromPort) throws IOException {
        return abortOnClose(factory.createSocket(host, port, from, fromPort));
    }

    @Override
    public String[] getDefaultCipherSuites() {
        return factory.getDefaultCipherSuites();
    }

    @Override
    public String[] getSupportedCipherSuites() {
        return factory.getSupportedCipherSuites();
    }
}
