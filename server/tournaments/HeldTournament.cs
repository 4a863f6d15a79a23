using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.quests;
using vantrel.server.tournaments.drafts;

namespace vantrel.server.tournaments;

/// <summary>A tournament as it is held once.</summary>
/// <param name="Of">What is held.</param>
/// <param name="Number">Which time it is. One that is held for a single player has the second in which its live round begins, counted since 1970.</param>
/// <param name="Pace">How many times as fast as the clock it goes by. Live rounds take as long as ever.</param>
internal sealed record HeldTournament(Tournament Of, int Number, double Pace)
{
    private const int firstOwnNumber = 1_000_000_000;

    /// <summary>For a run.</summary>
    private static readonly TimeSpan shortTime = TimeSpan.FromHours(2);

    /// <summary>A match takes no longer, so whoever begins one ends it in time.</summary>
    private static readonly TimeSpan longestMatch = TimeSpan.FromMinutes(15);

    /// <summary>Between the last match that somebody plays whenever they like and the live round.</summary>
    private static readonly TimeSpan breakBeforeLive = TimeSpan.FromMinutes(1);

    public Guid ID { get; } = IDOf(Of.Name, Number);

    /// <summary>The first round, in most tournaments the only one.</summary>
    public Guid RoundID { get; } = StableID.Of($"round of tournament {Of.Name} {Number}");

    /// <summary>The round that all play at the same time; the only one where players don't have to qualify.</summary>
    public Guid LiveRoundID => Of.HasQualifier ? StableID.Of($"live round of tournament {Of.Name} {Number}") : RoundID;

    public bool IsOwn => Number >= firstOwnNumber;

    public DateTimeOffset Start => IsOwn ? LiveStart - (Of.HasQualifier ? TimeSpan.FromDays(Of.Days) : TimeSpan.FromMinutes(Of.Minutes)) : momentOf(0);

    /// <summary>Of the first round.</summary>
    public DateTimeOffset End => Of is { Live: not null, HasQualifier: false } ? Over : IsOwn ? LiveStart - breakBeforeLive : momentOf(1);

    /// <summary>Nobody enters or begins a match of the first round afterwards.</summary>
    public DateTimeOffset LastStart =>
        Of is { Live: not null, HasQualifier: false } ? LiveStart : End - TimeSpan.FromTicks(Math.Min(longestMatch.Ticks, (End - Start).Ticks / 20));

    /// <summary>From then on players are asked whether they enter all the same. Where a round begins every few minutes there is always little time.</summary>
    public DateTimeOffset Warning => Of.Minutes > 0 ? LastStart : End - (shortTime / Pace);

    public DateTimeOffset LiveStart => IsOwn ? DateTimeOffset.FromUnixTimeSeconds(Number) : Of.HasQualifier ? momentOf(1) + breakBeforeLive : momentOf(1);

    /// <summary>Later it couldn't end in time. Nobody has had the server on before, or the machine has slept.</summary>
    public DateTimeOffset LatestLiveStart => LiveStart + (Disappears - Over);

    /// <summary>When the last round is over at the latest.</summary>
    public DateTimeOffset Over =>
        Of.Live is { } live ? LiveStart + live.Length + (Of.Decks == DeckSource.Drafted ? TournamentDrafts.Longest : TimeSpan.Zero) : End;

    /// <summary>Until then those who have played can take what they have won.</summary>
    public DateTimeOffset Disappears => Of.Live is null ? momentOf(1 + (1.0 / 7)) : Over + TimeSpan.FromMinutes(10);

    public static Guid IDOf(string name, int number) => StableID.Of($"tournament {name} {number}");

    /// <summary>The one that is held at a moment.</summary>
    public static HeldTournament At(Tournament tournament, DateTimeOffset now, double pace)
    {
        if (tournament.Minutes > 0)
        {
            return new HeldTournament(tournament, (int)(now.ToUnixTimeSeconds() / (60 * tournament.Minutes)), pace);
        }

        var day = Calendar.DayOf(DateTimeOffset.UnixEpoch + ((now - DateTimeOffset.UnixEpoch) * pace));
        return new HeldTournament(tournament, tournament.Days == 7 ? Calendar.WeekOf(day) : day / tournament.Days, pace);
    }

    /// <summary>For what is left to chance there. Whoever asks again comes to the same.</summary>
    public Dice Chance() => new(BitConverter.ToUInt64(ID.ToByteArray()));

    /// <summary>This one, and those before it that haven't disappeared.</summary>
    public IEnumerable<HeldTournament> WithEarlier(DateTimeOffset now)
    {
        for (var one = this; now < one.Disappears; one = new HeldTournament(Of, one.Number - 1, Pace))
        {
            yield return one;
        }
    }

    /// <summary>Whether the live rounds of both go on at the same time, be it those for which players have yet to qualify.</summary>
    public bool MeetsLive(HeldTournament other) => Of.Live is not null && other.Of.Live is not null && LiveStart < other.Over && other.LiveStart < Over;

    /// <summary>For how many wins a run brings prizes. Those of a live round for which players had to qualify count by their rank.</summary>
    public int PrizeWinsOf(TournamentRun run) => !Of.HasQualifier ? run.Wins
        : run.Matches.Count(match => match is { IsWon: true, IsTiebreaker: false } && match.Start < LiveStart.ToUnixTimeMilliseconds());

    private DateTimeOffset momentOf(double part)
    {
        if (Of.Minutes > 0)
        {
            return DateTimeOffset.UnixEpoch + (TimeSpan.FromMinutes(Of.Minutes) * (Number + part));
        }

        // The first week began on a Monday before the first day.
        var day = (Number * Of.Days) - (Of.Days == 7 ? 3 : 0);
        var moment = Calendar.BeginningOf(day) + (TimeSpan.FromDays(Of.Days) * part);
        return DateTimeOffset.UnixEpoch + ((moment - DateTimeOffset.UnixEpoch) / Pace);
    }
}
