using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.entry;

/// <summary>Says in a few short lines how a tournament is played.</summary>
public sealed class TournamentRules : Subscriber<TournamentDescriptionData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = Model!.Main.DetailsString;
}
