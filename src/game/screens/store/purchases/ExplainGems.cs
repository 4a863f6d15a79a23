using vantrel.prompts;
using vantrel.prompts.offers;

namespace vantrel.store.purchases;

/// <summary>Tells the player what gems are good for, and where they come from.</summary>
public sealed class ExplainGems : Component
{
    public void Event_Show() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new GemShopShortcutPrompt()));
}
