using vrk.core.match;

namespace vantrel.cards.render;

/// <summary>Shows the relics that a player has in play, the first ones as far as there are places.</summary>
public sealed class AvatarRelicImageRenderer : VersionedSubscriber<EntityComponent>
{
    /// <summary>A place for each. It shows while it has a relic.</summary>
    [Authored]
    private SubscriptionProvider[] relics = [];

    protected override void dirtyUpdate()
    {
        var shown = 0;

        foreach (var child in Model!.Children)
        {
            if (shown < relics.Length && CardUtil.IsCard(child))
            {
                relics[shown].SetActive(true);
                relics[shown++].Data = child.Composition;
            }
        }

        for (var i = shown; i < relics.Length; i++)
        {
            relics[i].SetActive(false);
        }
    }
}
