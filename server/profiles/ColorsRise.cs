using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.looks;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.profiles;

/// <summary>Players get on in the colours of their deck, more by winning.</summary>
internal sealed class ColorsRise : Aftermath
{
    private const int won = 500;
    private const int lost = 200;

    /// <summary>
    /// Most matches take as long. Whoever gives up before so many turns of theirs gets on only as far as they have played, or that would be the quickest
    /// way.
    /// </summary>
    private const int wholeMatch = 8;
    private const string lastWin = "colorsLastWin";

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        var (server, account, cards) = (played.Server, played.Account, played.Server.Cards);
        var deck = (played.Seat == 0 ? played.Setup.One : played.Setup.Other).Deck;
        Color[] colors = [.. Enum.GetValues<Color>().Where(color => deck.Any(card => card.Influence[(int)color] > 0))];

        if (colors.Length == 0 || !Occasions.CountForQuests(played.Game.For.Feature))
        {
            return;
        }

        var today = server.Calendar.DayOf(account);
        var isFirstWin = played.HasWon && account.Note<int>(lastWin) != today;
        var share = played.Deeds.HasGivenUp ? Math.Min(played.Deeds.OwnTurns, wholeMatch) : wholeMatch;
        var points = (played.HasWon ? won : lost * share / wholeMatch) * (isFirstWin ? 2 : 1) / colors.Length;
        var (before, after, changes) = (new Dictionary<string, int>(), new Dictionary<string, int>(), new List<GameAttribute>());

        foreach (var color in colors)
        {
            var had = account.Read<int>(ColorLadder.AttributeOf(color));
            var has = Math.Min(had + points, ColorLadder.PointsOf(ColorLadder.Highest));
            (before[$"{color}"], after[$"{color}"]) = (had, has);
            changes.Add(new(ColorLadder.AttributeOf(color), has));
            changes.Add(new(Totems.LevelOf(color), Totems.HeightAt(ColorLadder.LevelAt(has))));

            for (var level = ColorLadder.LevelAt(had) + 1; level <= ColorLadder.LevelAt(has); level++)
            {
                told.OffersBefore.Add(new FactionProgressionRewards(level, $"{color}", rewardsFor(account, color, level, cards)));
            }
        }

        if (isFirstWin)
        {
            account.SetNote(lastWin, today);
        }

        played.Change([.. changes]);
        told.ColorProgressionDiff = new ColorProgressionDiff(before, after, isFirstWin ? "firstwin" : "");
    }

    /// <summary>What the level brings, but no totem again: one of them was the player's first.</summary>
    private static Reward[] rewardsFor(Account account, Color color, int level, Edition cards)
    {
        var (all, totem) = (ColorLadder.RewardsOf(color, level, cards.Set), Totems.OfColor(cards.Set, color));
        return totem is not null && Ownership.Of(account, cards).ContainsKey(totem.ID)
            ? Array.FindAll(all, reward => reward is not ArchetypeReward { Rewards: [var id] } || id != totem.ID)
            : all;
    }
}

/// <param name="OldMap">The points by colour.</param>
/// <param name="BonusType">Why it was more than usual; empty if it wasn't.</param>
internal sealed record ColorProgressionDiff(Dictionary<string, int> OldMap, Dictionary<string, int> NewMap, string BonusType)
{
    /// <summary>Players see these as offers of their own.</summary>
    public object[] Rewards => [];
}

/// <summary>What a new level has brought.</summary>
internal sealed record FactionProgressionRewards(int Level, string Faction, IReadOnlyList<Reward> Rewards) : Offer;
