namespace vrk.core.tests.zarnServer.socket;

/// <summary>A message for tests, which travels both ways.</summary>
public sealed class Said : NetworkMessageEvent
{
    [JsonName("text")]
    public string? Text { get; set; }

    public static string Json(string text) => $$$"""{"name":"Said","value":{"text":"{{{text}}}"}}""";
}
