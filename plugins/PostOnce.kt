package app.kestova

import com.facebook.react.modules.network.OkHttpClientProvider
import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink
import java.util.concurrent.TimeUnit

/**
 * OkHttp sends a request again when its reused connection breaks. The server may have carried out a POST by then, so
 * here a POST fails instead, and the app can ask whether it arrived.
 */
object PostOnce : Interceptor {
  /** Must run before the first request, because clients are built only once. */
  fun install() {
    // Without React Native's disk cache: the image loaders take their clients from here, too, and have their own.
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        .addInterceptor(this)
        // React Native sets no limits, and requests would wait for minutes on a connection that has died silently.
        .connectTimeout(10, TimeUnit.SECONDS)
        // On a slow line, the answer to a ping queues behind pictures. At 10 s that breaks them off.
        .pingInterval(20, TimeUnit.SECONDS)
        .build()
    }
  }

  override fun intercept(chain: Interceptor.Chain): Response {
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
