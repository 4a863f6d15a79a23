using System.Collections;
using vantrel.data;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.store.wallet;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.entry;
using vantrel.tournaments.older;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments;

/// <summary>What screens do with a tournament, and all the data with which they show one.</summary>
public static class TournamentCommands
{
    /// <summary>Whether the player plays in it, and can go on.</summary>
    public static bool CanEnterTournamentScene(DataComposition tournament) =>
        tournament.GetOne<TournamentProgressData>().IsParticipating && idOf(tournament) is var id
        && VantrelTournamentTimeUtil.EntryHasOpened(id) && !VantrelTournamentTimeUtil.HasEnded(id);

    /// <summary>Whether something that they have won there waits.</summary>
    public static bool CanClaimFinalRewards(DataComposition tournament) => tournament.GetOne<TournamentAvailablePrizesData>().AnyAvailable;

    /// <summary>What comes next for the player: playing on, their prizes, or entering.</summary>
    public static Command SelectTournamentCommand(DataComposition tournament) =>
        CanEnterTournamentScene(tournament) ? GetEnterTournamentCommand(idOf(tournament))
        : CanClaimFinalRewards(tournament) ? new ClaimAnyTournamentRewards(tournament)
        : new RunTournamentBuyIn(tournament);

    /// <summary>Leads to the list of tournaments, and on from there.</summary>
    public static IEnumerator GoTo(DataComposition tournament)
    {
        if (ScreenFeature.IsClosed(VtrScenes.TournamentSelect))
        {
            yield return ScreenFeature.TellClosed();
            yield break;
        }

        yield return new SceneTransition(VtrScenes.TournamentSelect);
        yield return SelectTournamentCommand(tournament);
    }

    public static Command GetEnterTournamentCommand(TournamentID id) =>
        VantrelTournamentUtil.IsLegacyTournament(id) ? new EnterTournament(id) : new EnterV2Tournament(id, delayCurrentEntrySet: false);

    /// <summary>Leads the player back into the tournament for which they have played. Their last match comes in there once.</summary>
    public static Command GoOnAfterMatch(TournamentID id)
    {
        Prefs.Instance.IDForLastCompleteTournamentGame.Set($"{id}");
        return GetEnterTournamentCommand(id);
    }

    public static Command GetTryJoinTournamentCommand(TournamentID id, DataComposition data, CurrencyTypes? currency, string? alternativeEntryMethod) =>
        VantrelTournamentUtil.IsLegacyTournament(id)
            ? new TryJoinTournamentV1(id, data, currency)
            : new TryJoinTournamentV2(id, data, currency, alternativeEntryMethod);

    /// <param name="id">The tournament.</param>
    /// <param name="runsStarted">How often the player has entered, where their runs don't tell.</param>
    /// <returns>Null if there is nothing to show.</returns>
    public static DataComposition? CreateTournamentPreviewDataComposition(TournamentID id, int? runsStarted = null)
    {
        var provider = TournamentsV2Provider.Find();

        if (VantrelTournamentUtil.FindDefinition(id) is not { } tournament || VantrelTournamentTimeUtil.GetRoundToDisplay(tournament) is not { } round)
        {
            return null;
        }

        var (active, latest) = (VantrelTournamentUtil.FindCurrentEntry(id, requireActive: true), VantrelTournamentUtil.FindCurrentEntry(id));
        var prizesOf = active?.PlayerID
            ?? provider.GetUnclaimedRoundRewards(id).FirstOrDefault()?.PlayerID
            ?? provider.GetUnclaimedLeaderboardRewards(id).FirstOrDefault()?.PlayerID
            ?? latest?.PlayerID;
        var run = new TournamentRunData(
            tournament, runsStarted ?? (latest is null ? 0 : latest.Active ? latest.RunCount - 1 : latest.RunCount), latest is { Active: false });
        return Compose(
            tournament, round, active, run, isOfRound: false, new TournamentLeagueData(round, active),
            new TournamentAvailablePrizesData(id, prizesOf, playerRank: -1));
    }

    /// <summary>What every screen needs to show a tournament.</summary>
    /// <param name="tournament">The tournament.</param>
    /// <param name="round">The round to show.</param>
    /// <param name="entry">The player's run; null if there is none.</param>
    /// <param name="run">How often they have entered.</param>
    /// <param name="isOfRound">Whether players read and see what belongs to the round, and not to the whole tournament.</param>
    /// <param name="more">What depends on the screen.</param>
    internal static DataComposition Compose(
        TournamentV2Definition tournament, TournamentV2RoundData round, TournamentV2Player? entry, TournamentRunData run, bool isOfRound,
        params ReadOnlySpan<DataComponent> more)
    {
        var description = new TournamentDescriptionData(tournament);
        var texts = isOfRound ? description.GetRound(round.RoundID) : description.Main;
        var buyIn = new TournamentBuyInData(tournament);
        var rounds = new TournamentMultiRoundData(tournament, entry, run, buyIn);
        var data = new DataComposition(
            new IDComponent<TournamentID>(tournament.TournamentID!),
            new BasicName(texts.Title),
            new BasicDescription(texts.Description),
            new BasicImage(texts.KeyArtID),
            description,
            buyIn,
            new TournamentPrizeTableData(tournament, specificRound: -1, skipLeaderboard: false),
            new TournamentLeaderboardData(tournament),
            isOfRound ? new TournamentURLData(tournament, round) : new TournamentURLData(tournament.DescriptionData),
            new TournamentProgressData(entry, round),
            new TournamentRoundData(round),
            run,
            new TournamentLimitedFormatData(round, entry),
            new TournamentTimeData(tournament, specificRound: -1),
            rounds,
            new SelectedData(rounds.Find(round.RoundNumber)));
        data.Add(more!);
        HeroLeagueUtils.AddHero(data, round, entry);

        if (DisplayTournamentBracketViewPrompt.Make(tournament.TournamentID!, data.GetOne<TournamentRoundData>(), entry?.ShardID) is { } live)
        {
            data.Add(live);
        }

        return data;
    }

    private static TournamentID idOf(DataComposition tournament) => tournament.GetOne<IDComponent<TournamentID>>().ID;
}
