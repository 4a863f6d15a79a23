using vantrel.data;

namespace vantrel.prompts;

/// <summary>Tells the player something, and where they can read more about it.</summary>
public sealed class InfoPrompt : OkPrompt
{
    public InfoPrompt(LocalizedString message, string infoUrl, LocalizedString? title = null)
        : base(message, title)
    {
        InfoUrl = infoUrl;
        PromptData.Add(new UrlData(infoUrl));
    }

    public string InfoUrl { get; }
}
