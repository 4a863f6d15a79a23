namespace vrk.core.networking;

/// <summary>Sends a request and takes the answer, on other threads than the main one.</summary>
internal static class WebExchange
{
    private const int pieceLength = 16384;

    /// <param name="client">The connections.</param>
    /// <param name="request">Is disposed of.</param>
    /// <param name="handler">Takes the body.</param>
    /// <param name="timeout">
    /// In milliseconds, for the whole answer. One that is not kept in memory may take longer, as long as the server never falls
    /// silent for this time.
    /// </param>
    /// <param name="time">By which that is counted.</param>
    /// <param name="cancel">Gives the request up.</param>
    public static async Task<WebResponseData> Run(
        HttpClient client, HttpRequestMessage request, VrkDownloadHandler handler, int timeout, TimeProvider time, CancellationToken cancel)
    {
        var response = new WebResponseData { Headers = new Dictionary<string, string>() };
        using var limit = new CancellationTokenSource(TimeSpan.FromMilliseconds(timeout), time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, cancel);

        try
        {
            using (request)
            {
                using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, either.Token).ConfigureAwait(false);
                response = response with
                {
                    Code = (int)answer.StatusCode,
                    Headers = WebClients.HeadersOf(answer),
                    ErrorMessage = answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}",

                    // It is elsewhere, and the way there could not be followed.
                    HasNetworkError = (int)answer.StatusCode is >= 300 and < 400,
                };

                if (answer.IsSuccessStatusCode || handler.HasData)
                {
                    handler.ReceiveHeaders(response, answer.Content.Headers.ContentLength);
                    await receive(answer.Content, handler, () => limit.CancelAfter(timeout), either.Token).ConfigureAwait(false);
                }
            }

            return response with { Data = handler.HasData ? handler.GetData() : null };
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException
            // What could not be sent at all, as to something that is no address.
            or InvalidOperationException or NotSupportedException)
        {
            return response with { HasNetworkError = true, ErrorMessage = either.IsCancellationRequested ? "Request timeout" : failure.Message };
        }
    }

    private static async Task receive(HttpContent content, VrkDownloadHandler handler, Action waitAnew, CancellationToken end)
    {
        await using var body = await content.ReadAsStreamAsync(end).ConfigureAwait(false);
        var piece = new byte[pieceLength];

        while (handler.Status.Succeeded && await body.ReadAsync(piece, end).ConfigureAwait(false) is > 0 and var count)
        {
            handler.ReceiveData(piece.AsSpan(0, count));

            if (!handler.HasData)
            {
                waitAnew();
            }
        }
    }
}
