using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows the relics that a player has in play, the first ones as far as there are places, and says how many more there are.</summary>
public sealed class AvatarRelicImageRenderer : VersionedSubscriber<EntityComponent>
{
    /// <summary>A place for each. It shows while it has a relic.</summary>
    [Authored]
    private SubscriptionProvider[] relics = [];

    /// <summary>Counts those without a place.</summary>
    [Authored]
    private Text rest = null!;

    /// <summary>What goes with the number.</summary>
    [Authored]
    private SceneObject more = null!;

    protected override void dirtyUpdate()
    {
        var (shown, left) = (0, 0);

        foreach (var child in Model!.Children)
        {
            if (!CardUtil.IsCard(child))
            {
                continue;
            }

            if (shown < relics.Length)
            {
                relics[shown].SetActive(true);
                relics[shown++].Data = child.Composition;
            }
            else
            {
                left++;
            }
        }

        rest.Value = left > 0 ? $"+{left}" : "";
        more.SetActive(left > 0);

        for (var i = shown; i < relics.Length; i++)
        {
            relics[i].SetActive(false);
        }
    }
}
