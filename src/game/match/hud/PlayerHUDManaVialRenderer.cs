using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows one colour of a player's influence: its sigil, and how often the player has it.</summary>
public sealed class PlayerHUDManaVialRenderer : Component
{
    [Authored]
    private Icon sigil = null!;

    [Authored]
    private Text countLabel = null!;

    private int cachedManaCount;

    /// <summary>There is more of a colour than before.</summary>
    [Authored]
    public SceneEvent OnGained { get; } = new();

    /// <summary>The colour that it showed last.</summary>
    public Colors? CachedManaColor { get; private set; }

    public void SetupRenderer(Colors color, int count)
    {
        if (count != cachedManaCount || color != CachedManaColor)
        {
            var isMore = color == CachedManaColor && count > cachedManaCount;
            (cachedManaCount, CachedManaColor) = (count, color);
            sigil.Symbol = $"{color}-stone";
            countLabel.Value = StringUtil.IntToString(count);

            if (isMore)
            {
                OnGained.Invoke();
            }
        }
    }

    public void Reset()
    {
        cachedManaCount = 0;
        countLabel.Value = "";
    }
}
