using System.Collections.Concurrent;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy.packs;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.quests;
using vantrel.server.rewards;

namespace vantrel.server.achievements;

/// <summary>What players have reached.</summary>
internal sealed class Achievements(LocalServer server)
{
    private const string note = "achievements";

    /// <summary>Accounts that have got cards since theirs were counted.</summary>
    private readonly ConcurrentDictionary<Guid, bool> uncounted = [];

    /// <summary>How far the account has come with each.</summary>
    public static Dictionary<Guid, int> Of(Account account) => account.Note<Dictionary<Guid, int>>(note) ?? [];

    /// <summary>Counts a match. What is reached by it is granted with it.</summary>
    public void Count(Played played, VantrelGameCompleted told) =>
        getOn(played.Account, told, (feat, before) => before + (feat.Counts?.Invoke(played.Deeds) ?? 0));

    /// <summary>The account has come so far with something that is among <see cref="Reached"/>. Less than before changes nothing.</summary>
    /// <param name="told">The match that has brought it there; null if it wasn't one.</param>
    public void Reach(Account account, string what, int far, VantrelGameCompleted? told = null) =>
        account.Database.Together(() => getOn(account, told, (feat, before) => feat.Reaches == what ? Math.Max(before, far) : before));

    /// <summary>The account gets cards, which may be new to it. They count once the player has heard of them.</summary>
    public void NoteNewCards(Account account) => uncounted[account.ID] = true;

    /// <summary>The player has been answered, and knows what that has brought them.</summary>
    public void CountNewCards(Account account)
    {
        if (uncounted.TryRemove(account.ID, out _))
        {
            CountCards(account);
            server.Quests.NoteNewCards(account);
        }
    }

    /// <summary>Counts how many different cards the account has.</summary>
    /// <inheritdoc cref="Reach" path="/param[@name='told']"/>
    public void CountCards(Account account, VantrelGameCompleted? told = null)
    {
        var needs = Needs.Of(account, server.Cards);
        Reach(account, Reached.Cards, server.Cards.Set.Cards.Count(card => card.Rarity != Rarity.Basic && needs.CopiesOf(card) > 0), told);
    }

    private void getOn(Account account, VantrelGameCompleted? told, Func<Feat, int, int> count)
    {
        var (log, offers, hasChanged) = (Of(account), new List<Offer>(), false);

        foreach (var feat in server.Content.Get<Feats>().All)
        {
            var before = log.GetValueOrDefault(feat.ID);
            var now = Math.Min(count(feat, before), feat.Needed);

            if (now <= before)
            {
                continue;
            }

            log[feat.ID] = now;
            hasChanged = true;
            server.Registry.Of(account)?.SendOnceStored(new AchievementProgress(feat.AsAchievement, now, feat.Needed));

            if (now == feat.Needed)
            {
                offers.Add(new AchievementCompleted(feat.AsAchievement, [feat.Prize]));
                told?.AchievementDeltas.Add(new AchievementDelta(feat.ID, "AchievementComplete", now, feat.Needed, [feat.Prize]));
            }
        }

        if (hasChanged)
        {
            account.SetNote(note, log);
        }

        if (told is not null)
        {
            told.OffersBefore.AddRange(offers);
        }
        else if (offers.Count > 0)
        {
            server.Rewards.Grant(
                account, $"achievements {string.Join(' ', offers.OfType<AchievementCompleted>().Select(static one => one.Goal.AchievementID))}", offers);
        }
    }
}

/// <summary>They count whatever is played from its beginning. A puzzle of one turn can be solved as often as anybody likes.</summary>
internal sealed class CountAchievements : Aftermath
{
    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (Occasions.CountForAchievements(played.Game.For.Feature))
        {
            if (played.Deeds.IsWhole)
            {
                played.Server.Achievements.Count(played, told);
            }

            played.Server.Achievements.CountCards(played.Account, told);
        }
    }
}
