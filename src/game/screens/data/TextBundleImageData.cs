namespace vantrel.data;

/// <summary>A picture that the server names: one of the game's own, or one to download.</summary>
/// <param name="imageToken">The name of the game's own picture; empty if there is none.</param>
/// <param name="imageLocalizedText">Where the other one lies on the content host.</param>
public sealed class TextBundleImageData(string? imageToken, string? imageLocalizedText) : VersionedDataComponent
{
    private string imageToken = imageToken ?? "";
    private string imageLocalizedText = imageLocalizedText ?? "";

    public string ImageToken
    {
        get => imageToken;
        set => change(ref imageToken, value);
    }

    public string ImageLocalizedText
    {
        get => imageLocalizedText;
        set => change(ref imageLocalizedText, value);
    }

    public override string ToString() => $"{base.ToString()}\n ImageToken = {imageToken}\n ImageLocalizedText = {imageLocalizedText}";
}
