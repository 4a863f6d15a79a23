using vrk.core.ui.prompts;

namespace vantrel.prompts.offers;

public enum MOTDResolution
{
    Dismissed = 0,
    LinkClicked = 1,
}

/// <summary>The news of the day. Their pages open on top of them.</summary>
public sealed class MessageOfTheDayPrompt(DataComposition message) : OfferPrompt(message), IResolvablePrompt<MOTDResolution>, IYieldablePrompt
{
    /// <summary>What whoever shows it does once it is closed.</summary>
    public Command? RunOnDismiss { get; set; }

    public MOTDResolution Result { get; private set; }

    public bool YieldsTo(IPrompt otherPrompt) => true;

    public void Resolve(MOTDResolution result)
    {
        Result = result;
        Dismiss();
    }
}
