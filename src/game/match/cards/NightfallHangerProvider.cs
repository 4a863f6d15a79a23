/*
 * Adds an entry to a player's hangers that says when the night ends, with the text key built from
 * the word that endOfNight derives from the playmat's attributes and the active side; other
 * entities, and players while that word is null, get none.
 */
using vantrel.cards.archetypes;
using vantrel.cards.panels;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>Tells at a player's picture how long the night lasts.</summary>
public sealed class NightfallHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (EntityUtil.IsPlayer(mozTarget.TryGetOne<EntityComponent>()) && endOfNight(AnimationMatchData.Find()) is { } end)
        {
            explain(hangers, L.LT($"hanger.night.{end}"), HangerEntry.Information);
        }
    }

    /// <summary>The last word of its text; null by day.</summary>
    private static string? endOfNight(AnimationMatchData match)
    {
        if (match.Entities?.Playmat is not { } playmat)
        {
            return null;
        }

        // Comes before the count, so a night that cannot end reads "neverend" whatever its length
        // is.
        if (playmat.GetAttribute(VantrelAttributes.SuppressEffectList).Value?.Contains("NightCannotEnd") == true)
        {
            return "neverend";
        }

        // Whoever has this turn has every second one after it.
        var isOwnTurn = match.ActiveSide == Player.Player1;

        // The order of the arms matters: 1 means this turn only if neither player has an extra
        // turn, else it falls through to the arm of 3. With 2 in Player1's turn the result is
        // "endnextenemyturn".
        return playmat.GetAttribute(VantrelAttributes.LengthOfNight).Value switch
        {
            1 when !EntityUtil.HasExtraTurn(match.Player1Entity) && !EntityUtil.HasExtraTurn(match.Player2Entity) => "endthisturn",
            1 or 3 => isOwnTurn ? "endnextyourturn" : "endnextenemyturn",
            2 => isOwnTurn ? "endnextenemyturn" : "endnextyourturn",
            4 => isOwnTurn ? "endsecondnextenemyturn" : "endsecondnextyourturn",
            _ => null,
        };
    }
}
