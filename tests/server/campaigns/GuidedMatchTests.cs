/*
 * Plays the shipped guided matches from the player's seat, which is 0. One test lets Rehearsal
 * follow the guide to the end; the other plays a fixed list of moves that departs from it and
 * notes where the guide points before each one. For each decision the guide is asked through Next,
 * told of the answer through Follow, and only then does the match get it.
 */
using vantrel.server.campaigns.guided;
using vantrel.server.content;
using vantrel.server.matches;
using vantrel.server.matches.decisions;

namespace vantrel.server.tests.campaigns;

public sealed class GuidedMatchTests
{
    public static TheoryData<string> Names => [.. ContentSet.Shipped.Get<GuidedMatches>().All.Select(static match => match.Name)];

    /// <summary>Whoever does what they are told wins, whatever they draw, and nothing is held back so that they could do nothing.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void WhoeverFollowsTheGuide_Wins(string name)
    {
        var script = ContentSet.Shipped.Get<GuidedMatches>().All.Single(match => match.Name == name);

        // Four seeds stand for different draws. A match without a result fails as well, since null
        // isn't 0.
        Assert.All(Enumerable.Range(1, 4), seed => Assert.Equal(0, Rehearsal.Play(script, (ulong)seed).Result?.Winner));
    }

    /// <summary>They attack before they put down power, which would leave them without the units that it pays for; or they wait for a turn.</summary>
    [Theory]
    [InlineData("Stone of Fire, Cinderling, -, >Cinderling, Stone of Fire, Ashpeak Courier",
        "Stone of Fire, Cinderling, EndTurnButton, Stone of Fire, Stone of Fire, Ashpeak Courier")]
    [InlineData("Stone of Fire, -, Stone of Fire, Ashpeak Courier, -, >Ashpeak Courier, -, >Ashpeak Courier",
        "Stone of Fire, Cinderling, Stone of Fire, Ashpeak Courier, attacker, attacker, , attacker")]
    public void WhoeverDoesSomethingElse_IsStillTold(string deeds, string expected)
    {
        var script = ContentSet.Shipped.Get<GuidedMatches>().All.Single(static match => match.Name == "lamp 1");
        var match = Match.Begin(script.Setup with { Seed = 1 });
        var guide = new Guide(script, "", hasLost: false);
        var told = new List<string>();

        // A bare name plays that card, ">" before it attacks with it and "-" passes. Each deed
        // adds one entry to the list, which is empty where the guide points at nothing, as before
        // the seventh deed of the second row.
        foreach (var deed in deeds.Split(", "))
        {
            // Passes for whoever has to decide until seat 0 has a main decision again. The
            // opponent therefore does nothing but pass.
            while (match.DecisionOf(0) is not { Question: Question.Main })
            {
                match.Answer(match.DecisionOf(0) is null ? 1 : 0, Answer.Pass);
            }

            var decision = match.DecisionOf(0)!;
            told.Add($"{guide.Next(match, decision)?.Point}");
            var (act, card) = (deed[0] == '>' ? Act.Attack : Act.Play, deed.TrimStart('>'));
            // First throws if the move isn't on offer, so a list that no longer fits the match
            // fails here.
            var answer = deed == "-"
                ? Answer.Pass
                : new Answer(new Move(act, decision.Options.First(option => option.Act == act && match.CardOf(option.Source).Card.Name == card).Source));
            // Comes before the answer, so that the guide sees the match in which the move was
            // chosen.
            guide.Follow(match, answer);
            match.Answer(0, answer);
        }

        Assert.Equal(expected, string.Join(", ", told));
    }
}
