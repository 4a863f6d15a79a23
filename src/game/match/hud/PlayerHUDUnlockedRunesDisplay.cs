using vantrel.cards;
using vantrel.match.state;

namespace vantrel.match.hud;

/// <summary>Shows a player's influence, each colour in a place of its own. Those that they don't have take up none.</summary>
public sealed class PlayerHUDUnlockedRunesDisplay : VersionedSubscriber<PlayerMana>
{
    [Authored]
    private PlayerHUDManaVialRenderer[] vialRenderers = [];

    /// <summary>What holds the places. It is gone while there is nothing to show.</summary>
    [Authored]
    private SceneObject frame = null!;

    /// <param name="color">Null for the first one.</param>
    public PlayerHUDManaVialRenderer? GetVialRendererForColor(Colors? color) =>
        Array.Find(vialRenderers, vial => color is null || vial.CachedManaColor == color);

    protected override void dirtyUpdate()
    {
        var shown = 0;

        foreach (var color in ColorConstants.PrimaryColors)
        {
            if (shown < vialRenderers.Length && Model!.ColorCounts.TryGetValue(color, out var count))
            {
                vialRenderers[shown].SetActive(true);
                vialRenderers[shown++].SetupRenderer(color, count);
            }
        }

        frame.SetActive(shown > 0);

        for (; shown < vialRenderers.Length; shown++)
        {
            vialRenderers[shown].Reset();
            vialRenderers[shown].SetActive(false);
        }
    }
}
