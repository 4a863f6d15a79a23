using vantrel.store.wallet;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>What it takes to enter a tournament.</summary>
public sealed class TournamentBuyInData : DataComponent
{
    public TournamentBuyInData(TournamentV2Definition tournament)
    {
        RequireRegistration = tournament.EntryData?.RequireRegistration == true;
        RequireArchetypeSelection = tournament.RoundData.Any(static round => round.RoundFormat == TournamentV2RoundFormats.Hero);
        EntryFees = read(tournament.EntryData?.EntryFees, $"tournament {tournament.TournamentID}");
        AlternativeEntryMethods = tournament.AlternativeEntryMethods.ToDictionary(
            static one => one.Key, one => read(one.Value.EntryFees, $"entry method {one.Key} of tournament {tournament.TournamentID}"));
        RequiredDeckFormats = [.. tournament.EntryData?.UserDeckFormats ?? []];
    }

    /// <summary>The player pays one of them.</summary>
    public IReadOnlyDictionary<CurrencyTypes, int> EntryFees { get; }

    /// <summary>What other ways in cost, by their names.</summary>
    public IReadOnlyDictionary<string, IReadOnlyDictionary<CurrencyTypes, int>> AlternativeEntryMethods { get; }

    /// <summary>The player chooses a deck for each.</summary>
    public IReadOnlyList<DeckFormatID> RequiredDeckFormats { get; }

    /// <summary>Whether the player chooses a hero.</summary>
    public bool RequireArchetypeSelection { get; }

    /// <summary>The heroes between which they choose; null for all.</summary>
    public IReadOnlyList<ArchetypeID>? ValidArchetypeChoices => null;

    /// <summary>Whether the player needs an account with an address that is proven to be theirs.</summary>
    public bool RequireRegistration { get; }

    /// <summary>What an entry costs.</summary>
    /// <param name="method">The name of another way in; empty for the usual one.</param>
    /// <returns>Null if there is no such way.</returns>
    public IReadOnlyDictionary<CurrencyTypes, int>? FeesOf(string? method) =>
        string.IsNullOrEmpty(method) ? EntryFees : AlternativeEntryMethods.GetValueOrDefault(method);

    /// <summary>
    /// For whoever enters after they have read this: they may have chosen a deck meanwhile, and the server only knows what it has told last.
    /// </summary>
    /// <returns>What the player reads if an entry costs more by now.</returns>
    public ErrorInfo CheckPrice(TournamentID tournament, CurrencyTypes? currency, string? method = null) =>
        currency is { } paid && VantrelTournamentUtil.FindDefinition(tournament) is { } now
            && new TournamentBuyInData(now).FeesOf(method)?.GetValueOrDefault(paid) > FeesOf(method)?.GetValueOrDefault(paid)
            ? new ErrorInfo { Code = 1, Exception = new InvalidOperationException("store.newprice") }
            : ErrorInfo.NONE;

    private static IReadOnlyDictionary<CurrencyTypes, int> read(AsyncTournamentEntryFee[]? fees, string what)
    {
        var read = new OrderedDictionary<CurrencyTypes, int>();

        foreach (var fee in fees ?? [])
        {
            if (!EnumUtil.TryParse<CurrencyTypes>(fee.Currency, out var currency))
            {
                Log.Error($"Failed to parse currency type {fee.Currency} when handling {what} entry fees.");
            }
            else if (!read.TryAdd(currency, fee.amount))
            {
                Log.Warning($"There already is an entry fee for {what} with currency type {currency}.");
            }
        }

        return read;
    }
}
