using vantrel.data;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Tells the player something, and where they can read more about it. What the way there has to say comes on top.</summary>
public sealed class InfoPrompt : OkPrompt, IYieldablePrompt
{
    public InfoPrompt(LocalizedString message, string infoUrl, LocalizedString? title = null)
        : base(message, title)
    {
        InfoUrl = infoUrl;
        PromptData.Add(new UrlData(infoUrl));
    }

    public string InfoUrl { get; }

    public bool YieldsTo(IPrompt otherPrompt) => true;
}
