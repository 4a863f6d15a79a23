/*
 * Appends up to two panels for a target with AvatarData: the avatar's text, then the date on which
 * the account was created.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.profile;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Tells what a player's avatar does, and for how long the player has been here.</summary>
public sealed class AvatarHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        // Ends the search for the date too, so an entity without an avatar gets neither panel.
        if (!mozTarget.TryGetOne(out AvatarData? avatar))
        {
            return;
        }

        if (avatar.AvatarGameText is { Length: > 0 } text)
        {
            explain(hangers, L.LocalizeIfNeeded(text), HangerEntry.Information);
        }

        if (mozTarget.TryGetOne<EntityComponent>()?.GetAttribute(VantrelAttributes.AccountCreatedOn).Value is { } since)
        {
            // Converted to local time first, since the short date can differ by a day between time
            // zones.
            explain(hangers, L.LT("board.player.since", since.AsLocalTime.ToString("d", CultureInfo.CurrentCulture)), HangerEntry.Information + 1);
        }
    }
}
