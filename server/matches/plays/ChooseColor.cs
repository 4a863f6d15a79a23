/*
 * Offers one option for each value of Color and turns the number of the picked option back into
 * the colour whose influence the player gains.
 */
using vantrel.server.cards;
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.plays;

/// <summary>A player chooses of which colour they gain influence.</summary>
internal sealed record ChooseColor(int Seat, Entity Source) : Step
{
    public override bool BelongsToAbility => true;

    /// <summary>
    /// The colour travels as the option's number, which Answered casts back.
    /// </summary>
    public override void Do(Match match) => match.Ask(this, new Decision(
        Seat, Question.Color, [.. Enum.GetValues<Color>().Select(color => new Option(Act.Color, Source, (int)color, []))]) { Source = Source });

    public override void Answered(Match match, Decision decision, Answer answer) => match.GainInfluence(Seat, (Color)answer.Moves[0].Number);
}
