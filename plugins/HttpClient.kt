package app.kestova

import android.os.SystemClock
import com.facebook.react.modules.network.OkHttpClientProvider
import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink
import java.util.concurrent.TimeUnit

/**
 * The settings of all HTTP clients. OkHttp sends a request again when its reused connection breaks. The server may have
 * carried out a POST by then, so here a POST fails instead, and the app can ask whether it arrived.
 */
object HttpClient : Interceptor {
  /** Of all clients. */
  private val connections = ConnectionPool(20, 5, TimeUnit.MINUTES)

  @Volatile private var lastRequestAt = 0L

  /** Must run before the first request, because clients are built only once. */
  fun install() {
    // Without React Native's disk cache: the image loaders take their clients from here, too, and have their own.
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        .addInterceptor(this)
        .connectionPool(connections)
        // React Native sets no limits, and requests would wait for minutes on a connection that has died silently.
        .connectTimeout(10, TimeUnit.SECONDS)
        // On a slow line, the answer to a ping may queue behind pictures for half a minute. Less breaks them off.
        .pingInterval(60, TimeUnit.SECONDS)
        .build()
    }
  }

  override fun intercept(chain: Interceptor.Chain): Response {
    // An unused connection may die without a sign. The pool drops old ones, but doesn't count the phone's sleep.
    val now = SystemClock.elapsedRealtime()
    if (now - lastRequestAt > 60_000) connections.evictAll()
    lastRequestAt = now

    val request = chain.request()
    val body = request.body
    if (request.method != "POST" || body == null) return chain.proceed(request)
    return chain.proceed(request.newBuilder().post(OneShotBody(body)).build())
  }

  private class OneShotBody(private val body: RequestBody) : RequestBody() {
    override fun contentType() = body.contentType()

    override fun contentLength() = body.contentLength()

    override fun writeTo(sink: BufferedSink) = body.writeTo(sink)

    override fun isOneShot() = true
  }
}
