using vantrel.collection.zoom;
using vantrel.prompts;
using vrk.core.archetypes;

namespace vantrel.social;

/// <summary>Shows a card from near that somebody has spoken of.</summary>
public sealed class EnlargeLinkedCard : Subscriber<ArchetypeComponent>
{
    public void Event_Enlarge() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new ZoomedCardPrompt(Model!)));
}
