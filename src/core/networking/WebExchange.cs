namespace vrk.core.networking;

/// <summary>Sends a request and takes the answer, on other threads than the main one.</summary>
internal static class WebExchange
{
    private const int pieceLength = 16384;

    public static async Task<WebResponseData> Run(HttpClient client, HttpRequestMessage request, VrkDownloadHandler handler, CancellationToken end)
    {
        var response = new WebResponseData { Headers = new Dictionary<string, string>() };

        try
        {
            using (request)
            {
                using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end).ConfigureAwait(false);
                response = response with
                {
                    Code = (int)answer.StatusCode,
                    Headers = WebClients.HeadersOf(answer),
                    ErrorMessage = answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}",
                };

                if (answer.IsSuccessStatusCode || handler.HasData)
                {
                    await receive(answer.Content, handler, end).ConfigureAwait(false);
                }
            }

            return response with { Data = handler.HasData ? handler.GetData() : null };
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException)
        {
            return response with { HasNetworkError = true, ErrorMessage = end.IsCancellationRequested ? "Request timeout" : failure.Message };
        }
    }

    private static async Task receive(HttpContent content, VrkDownloadHandler handler, CancellationToken end)
    {
        if (content.Headers.ContentLength is { } length)
        {
            handler.ReceiveContentLength(length);
        }

        await using var body = await content.ReadAsStreamAsync(end).ConfigureAwait(false);
        var piece = new byte[pieceLength];

        while (handler.Status.Succeeded && await body.ReadAsync(piece, end).ConfigureAwait(false) is > 0 and var count)
        {
            handler.ReceiveData(piece.AsSpan(0, count));
        }
    }
}
