/*
 * Works out from an account's attributes and notes which nights it can play, and builds the status
 * that clients get. Nights won and chapters bought are lists of IDs in attributes, while the first
 * day, the postponed night and the wish to be asked are notes. TellOf stores the first day, then
 * statusOf describes the chapters, using currentOf for the night to present and write for the
 * attributes of each. Pass and Own extend the two lists, from which IsOpen then draws its answer.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.campaigns.nights;
using vantrel.server.economy;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.campaigns.nights;

/// <summary>How players stand with the chapters of nights.</summary>
internal static class Nights
{
    /// <summary>
    /// Holds the number of the day on which the first night opened; the days of the later ones are
    /// counted from it.
    /// </summary>
    private const string firstDay = "firstNight";
    /// <summary>
    /// Holds the ID of the night that was current when the player postponed. The sign-in doesn't
    /// present the nights as long as that one is still current.
    /// </summary>
    private const string later = "nightForLater";

    /// <summary>Whether such an account is asked at the sign-in, though it isn't new.</summary>
    private const string isAwaited = "awaitsNights";

    /// <summary>The account is led to its first night at the next sign-in.</summary>
    public static void Await(Account account) => account.SetNote(isAwaited, true);

    /// <summary>
    /// An account without the attribute has won nothing: the null then compares as not true.
    /// </summary>
    public static bool HasWon(Account account, Night night) => account.Read<Guid[]>(NightAttributes.Completed)?.Contains(night.ID) == true;

    /// <summary>Whether the player can play it now.</summary>
    public static bool IsOpen(Account account, LocalServer server, Chapter chapter, Night night) =>
        chapter.Price > 0 ? account.Read<Guid[]>(NightAttributes.Owned)?.Contains(chapter.ID) == true && isNext(account, chapter, night)
        : HasWon(account, night) || (isNext(account, chapter, night) && server.Calendar.DayOf(account) >= dayOf(account, server, chapter, night));

    /// <summary>The player hears of the nights. Where that is the first time, their first one opens today.</summary>
    public static CurrentChapterBattleStatus TellOf(Account account, LocalServer server) => account.Database.Together(() =>
    {
        // Writes back the day that is already noted, or today if there is none. Without the note
        // firstOf would give today every day, and the second night would never come.
        account.SetNote(firstDay, firstOf(account, server));

        return statusOf(account, server);
    });

    /// <summary>The player wants to hear of it again when the next one opens.</summary>
    public static void Postpone(Account account, LocalServer server) => account.SetNote(later, currentOf(account, server).ID);

    /// <summary>The player owns it from now on. Call it where that is stored with what they have paid.</summary>
    public static GameAttribute Own(Account account, Chapter chapter)
    {
        // A missing list counts as empty. The chapter is appended without a look at what is there,
        // so call this once for each purchase.
        GameAttribute owned = new(NightAttributes.Owned, (account.Read<Guid[]>(NightAttributes.Owned) ?? []).Append(chapter.ID).ToArray());
        account.Write(owned);
        return owned;
    }

    /// <summary>The player has won there for the first time.</summary>
    public static GameAttribute Pass(Account account, Night night)
    {
        // Appends without looking for the night, so the caller checks HasWon first, as WinsAtNight
        // does; otherwise the ID would be listed twice.
        GameAttribute completed = new(NightAttributes.Completed, (account.Read<Guid[]>(NightAttributes.Completed) ?? []).Append(night.ID).ToArray());
        account.Write(completed);
        return completed;
    }

    private static CurrentChapterBattleStatus statusOf(Account account, LocalServer server)
    {
        var (chapters, current) = (server.Content.Get<Chapters>(), currentOf(account, server));
        // Either the account was marked by Await, or it is a newcomer who has been introduced.
        // That alone isn't enough: the current night must also be open, not yet won and not
        // postponed.
        var isAsked = account.Note<bool>(isAwaited) || (Progress.IsNewcomer(account, server) && Progress.IsIntroduced(account, server));
        // The sort order falls from the number of chapters, so that of three the first gets 3 and
        // the last 1.
        return new CurrentChapterBattleStatus(
            new(write(account, server, chapters.Current, current)),
            [.. chapters.All.Select((chapter, i) => new ChapterBattleChapter(
                [
                    new(CardAttributes.ArchetypeID, chapter.ID),
                    new(NightAttributes.Picture, chapter.Picture),
                    new(CardAttributes.Picture, chapter.Picture),
                    new(CardAttributes.ProductSortOrder, chapters.All.Count - i),
                    new(NightAttributes.Rewards, new Reward[] { new ArchetypeReward([.. chapter.Nights.Select(static night => night.Glitter)]) }),
                ],
                [.. chapter.Nights.Select(night => new ChapterBattleNode(write(account, server, chapter, night)))]))],
            ShouldPresentOnLogin: isAsked
                && IsOpen(account, server, chapters.Current, current)
                && !HasWon(account, current)
                && account.Note<Guid>(later) != current.ID,
            AllNodesAvailableNow: false,
            PremiumDiscountPriceMap: new Dictionary<string, GameAttribute[]>());
    }

    /// <summary>The first one that the player hasn't won, as far as they have opened; behind all of them the last one.</summary>
    private static Night currentOf(Account account, LocalServer server)
    {
        var chapter = server.Content.Get<Chapters>().Current;
        // With two nights won and the third opening tomorrow, nothing matches at first and the
        // second night is returned. As it is won, the sign-in then presents nothing. The last
        // fallback needs a chapter with at least one night.
        return chapter.Nights.FirstOrDefault(night => !HasWon(account, night) && IsOpen(account, server, chapter, night))
            ?? chapter.Nights.LastOrDefault(night => HasWon(account, night)) ?? chapter.Nights[0];
    }

    /// <summary>
    /// True for the first night, which has none before it. Days missed are therefore not lost, but
    /// the nights still have to be won in order.
    /// </summary>
    private static bool isNext(Account account, Chapter chapter, Night night) =>
        chapter.Nights.TakeWhile(other => other != night).All(other => HasWon(account, other));

    /// <summary>
    /// If the first day is 10, the night at place 2 opens on day 12.
    /// </summary>
    private static int dayOf(Account account, LocalServer server, Chapter chapter, Night night) =>
        firstOf(account, server) + placeOf(chapter, night);

    /// <summary>
    /// The note is read as nullable so that a missing one differs from day 0.
    /// </summary>
    private static int firstOf(Account account, LocalServer server) => account.Note<int?>(firstDay) ?? server.Calendar.DayOf(account);

    private static int placeOf(Chapter chapter, Night night) => chapter.Nights.TakeWhile(other => other != night).Count();

    private static GameAttribute[] write(Account account, LocalServer server, Chapter chapter, Night night)
    {
        // Counted from 0. Next below is the place after it, or -1 for the last night: of seven,
        // place 6 gives -1.
        var place = placeOf(chapter, night);
        long timeOf(int day) => server.Calendar.BeginningOf(day, account).ToUnixTimeMilliseconds();
        // Bought chapters open by wins and not by days, so both times are 0. Otherwise they are
        // the beginnings of the night's own day and of the day after, in Unix milliseconds. The
        // last night gets a next time too, though its Next is -1.
        var (time, next) = chapter.Price > 0 ? (0L, 0L) : (timeOf(dayOf(account, server, chapter, night)), timeOf(dayOf(account, server, chapter, night) + 1));
        var (name, picture, speaker) = (new LocalizableText(TextKeys.NameOf(night.Place.Number)), Pictures.Of(night.Place), Pictures.Of(night.Match.Opponent));
        // The rules name the prize only while it can still be won and is gold; otherwise the plain
        // text is used. The lent deck can't be null here, because ChaptersReader refuses a match
        // without one.
        return
        [
            new(CardAttributes.ArchetypeID, night.ID),
            new(NightAttributes.Chapter, chapter.ID),
            new(NightAttributes.Image, picture),
            new(NightAttributes.Rules, !HasWon(account, night) && night.Prize is VantrelCurrencyReward { RewardCurrency: Currency.Gold } gold
                ? LocalizableText.With("night.rules.prize", "[number]", gold.RewardAmount)
                : "night.rules"),
            new(NightAttributes.Title, name),
            new(NightAttributes.Words, new LocalizableText(night.Match.StoryKey)),
            new(NightAttributes.Sound, night.Match.Sound),
            new(NightAttributes.ImageAfter, picture),
            new(NightAttributes.TitleAfter, new LocalizableText("night.won")),
            new(NightAttributes.WordsAfter, new LocalizableText("night.won.words")),
            new(NightAttributes.SoundAfter, night.Match.Sound),
            new(NightAttributes.Next, place + 1 < chapter.Nights.Count ? place + 1 : -1),
            new(NightAttributes.NextTime, next),
            new(NightAttributes.Place, place),
            new(NightAttributes.Speaker, speaker),
            new(NightAttributes.SpeakerAfter, speaker),
            new(NightAttributes.Time, time),
            new(CardAttributes.PremiumID, night.GiftID),
            new(CardAttributes.DeckID, night.Match.Lent!.ID),
        ];
    }
}
