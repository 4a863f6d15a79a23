using vantrel.runs.entry;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Shows a place while a screen is being loaded. It gives way at once to whatever that screen has to wait for or to ask.</summary>
public sealed class AndroidSceneLoadingPrompt : Spinner
{
    /// <summary>Something else takes its place.</summary>
    public event Action? OnYield;

    public override bool YieldsTo(IPrompt otherPrompt)
    {
        var yields = otherPrompt is Spinner or BuyInPrompt;

        if (yields)
        {
            OnYield?.Invoke();
        }

        return yields;
    }
}
