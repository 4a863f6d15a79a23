/*
 * Plays whole selections against the Selection service and compares the messages that reach a fake
 * session. An offer is JSON with letters for IDs: read turns the letters into GUIDs, perform turns
 * each gesture into a call on the current choice or offer, and describe turns the GUIDs of the
 * answer back into letters. Nothing is written until the offer is finished or given up as a whole,
 * and from then on there is no current offer.
 */
using System.Text.RegularExpressions;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.testing;

namespace vrk.core.tests.match.selection;

/// <summary>
/// What the server asks, what the player does, and what the server hears. Entities and actions have letters here. The player
/// does one thing after the other: a letter chooses, <c>-a</c> takes back, <c>#1</c> presses the second button, <c>&gt;</c>
/// goes on and <c>&lt;</c> back.
/// </summary>
public sealed class SelectionTests : IDisposable
{
    /// <summary>
    /// One of a and b has to be chosen, since the step is forced.
    /// </summary>
    private const string step =
        """{"name": "EntityListTargetInformation", "validTargets": ["{a}", "{b}"], "numberToSelect": 1, "minimumToSelect": -1, "forced": true}""";
    /// <summary>
    /// The same list without "forced": going on with nothing chosen is allowed and answers with an
    /// empty list.
    /// </summary>
    private const string eitherOrNone =
        """{"name": "EntityListTargetInformation", "validTargets": ["{a}", "{b}"], "numberToSelect": 1, "minimumToSelect": -1}""";
    /// <summary>
    /// With "selected" false the player is not asked, and the step leaves nothing in the answer: "s
    /// &gt; 2 &gt;" ends at once with an empty list of targets.
    /// </summary>
    private const string each = """{"name": "EntityListTargetInformation", "selected": false, "validTargets": ["{c}"], "numberToSelect": 1}""";

    /// <summary>
    /// The player chooses an entity, then its action, then targets. Action 1 needs none for u but
    /// two steps for s, after the one that is not asked; action 2 of s asks for none. As the offer
    /// is not forced, it can be declined at the start with either &gt; or &lt;, which answers null.
    /// </summary>
    private const string main = $$$"""
        {"name": "SelectionWithTargetsAndActionsRequired", "value": {"gameID": "{f}", "counter": 7, "forced": false, "TargetMap": [
            {"EntityID": "{u}", "SelectableAction": {"actionID": "{1}", "selectionType": "Play"}, "TargetInfoList": []},
            {"EntityID": "{s}", "SelectableAction": {"actionID": "{1}", "selectionType": "Play"}, "TargetInfoList": [{{{each}}}, {{{step}}}, {{{step}}}]},
            {"EntityID": "{s}", "SelectableAction": {"actionID": "{2}", "selectionType": "Play"}, "TargetInfoList": [{{{each}}}]}]}}
        """;

    /// <summary>
    /// The only entity, p, is chosen without asking, so the player begins with the target, and p
    /// still appears in the answer. The space before the last two braces is needed: three closing
    /// braces in a row would be read as the end of an interpolation.
    /// </summary>
    private const string discard = $$$"""
        {"name": "SelectionWithTargetsRequired", "value": {"gameID": "{f}", "counter": 7, "forced": true, "ignoreFirst": true, "targetMap": {"{p}": [{{{step}}}]} }}
        """;

    /// <summary>
    /// Like the offer above, but neither the offer nor its step is forced, so there are two ways to
    /// choose nothing: &gt; answers with an empty list for p, and &lt; answers null.
    /// </summary>
    private const string optional = $$$"""
        {"name": "SelectionWithTargetsRequired", "value": {"gameID": "{f}", "counter": 7, "forced": false, "ignoreFirst": true, "targetMap": {"{p}": [{{{eitherOrNone}}}]} }}
        """;

    /// <summary>
    /// ChoiceTargets runs parallel to Choices: button 0 has no targets and can be sent at once,
    /// while button 1 leads to a further step.
    /// </summary>
    private const string plan = $$$"""
        {"name": "CustomChoiceWithTargetsRequired", "value": {"gameID": "{f}", "counter": 7, "Forced": true, "ChoiceKind": "Card",
            "Choices": [{"entityID": "{a}"}, {"entityID": "{b}"}], "ChoiceTargets": [[], [{{{step}}}]], "TargetPreferences": ["Optimal", "Optimal"]}}
        """;

    /// <summary>
    /// Here a may be paired with c or d, but b only with d. Since c is a forced target, the offer
    /// cannot be finished until something is paired with it, which only a can do.
    /// </summary>
    private const string blocks = """
        {"name": "MultipleSelectionWithTargetsRequired", "value": {"gameID": "{f}", "counter": 7, "forcedSecondStageTargets": ["{c}"], "targetMap": {
            "{a}": {"numberToSelect": 1, "targets": [{"name": "TargetInfo", "entity": "{c}"}, {"name": "TargetInfo", "entity": "{d}"}]},
            "{b}": {"numberToSelect": 1, "targets": [{"name": "TargetInfo", "entity": "{d}"}]}}}}
        """;

    /// <summary>
    /// The answer is the index of the button, or -1 if the player declines.
    /// </summary>
    private const string color = """
        {"name": "CustomChoiceRequired", "value": {"gameID": "{f}", "counter": 7, "kind": "Rune", "buttons": [{"id": "Fire"}, {"id": "Time"}]}}
        """;

    /// <summary>
    /// Needs a yes or no before it can be finished, and cannot be declined.
    /// </summary>
    private const string hand = """{"name": "MulliganChoiceRequired", "value": {"gameID": "{f}", "counter": 7, "maxMulligans": 2}}""";

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly Selection selection;

    public SelectionTests()
    {
        session = game.AddService<FakeSession>();
        selection = game.AddService<Selection>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Going back first undoes what is chosen in the current step and only then leaves it: "a &lt;"
    /// writes nothing, and "a &lt; &lt;" declines. In the long case of main, three steps back lead
    /// from the second target to the entity, so nothing of s is left in the answer. In the long
    /// case of blocks, a is first paired with d; taking a back drops that pair, and a can then be
    /// paired with c, as the offer demands.
    /// </summary>
    [Theory]
    [InlineData(main, ">", """SelectionWithTargetsAndActions "selection":null""")]
    [InlineData(main, "<", """SelectionWithTargetsAndActions "selection":null""")]
    [InlineData(main, "u > 1 >", """SelectionWithTargetsAndActions "selection":[["{u}","{1}"],[]]""")]
    [InlineData(main, "s > 2 >", """SelectionWithTargetsAndActions "selection":[["{s}","{2}"],[]]""")]
    [InlineData(main, "s > 1 > a > b >", """SelectionWithTargetsAndActions "selection":[["{s}","{1}"],[[a],[b]]]""")]
    [InlineData(main, "s > 1 > a > < < < u > 1 >", """SelectionWithTargetsAndActions "selection":[["{u}","{1}"],[]]""")]
    [InlineData(discard, "b -b a >", """SelectionWithTargets "selection":{"entityID":"{p}","targetResponses":[[a]]}""")]
    [InlineData(optional, ">", """SelectionWithTargets "selection":{"entityID":"{p}","targetResponses":[[]]}""")]
    [InlineData(optional, "a <", "")]
    [InlineData(optional, "a < <", """SelectionWithTargets "selection":null""")]
    [InlineData(plan, "#0 >", """CustomChoiceWithTargets "Selection":[0,[]]""")]
    [InlineData(plan, "#1 > a >", """CustomChoiceWithTargets "Selection":[1,[[a]]]""")]
    [InlineData(blocks, "a > c > >", """MultipleSelectionWithTargets "selection":{"{a}":["{c}"]}""")]
    [InlineData(blocks, "b > d > a > d > -a a > c > >", """MultipleSelectionWithTargets "selection":{"{a}":["{c}"],"{b}":["{d}"]}""")]
    [InlineData(color, "#1 >", """GameCustomChoice "selection":1""")]
    [InlineData(color, "#1 < <", """GameCustomChoice "selection":-1""")]
    [InlineData(hand, "#1 < #0 >", """GameMulliganChoice "mulligan":false""")]
    public void Answer_SaysWhatThePlayerChose(string offer, string gestures, string answer)
    {
        selection.BeginOffer(read(offer));

        foreach (var gesture in gestures.Split(' '))
        {
            perform(gesture);
        }

        Assert.Equal(answer, string.Join('\n', session.Written.Select(describe)));
        // An expected answer that is empty stands for an offer that is still open.
        Assert.Equal(answer.Length == 0, selection.CurrentOffer is not null);
    }

    /// <summary>
    /// The last gesture is the one that must be refused; those before it only lead there.
    /// </summary>
    [Theory]
    [InlineData(discard, ">")]
    [InlineData(discard, "<")]
    [InlineData(plan, ">")]
    [InlineData(plan, "<")]
    [InlineData(blocks, ">")]
    [InlineData(blocks, "a > d > >")]
    [InlineData(hand, "<")]
    public void Choice_ThatIsForced_CannotBeLeftOpen(string offer, string gestures)
    {
        selection.BeginOffer(read(offer));
        var all = gestures.Split(' ');

        foreach (var gesture in all[..^1])
        {
            perform(gesture);
        }

        // The flag and the exception have to agree, as the flag tells beforehand whether the call
        // would throw.
        Assert.False(all[^1] == ">" ? selection.CurrentChoice!.MayAdvance : selection.CurrentChoice!.MayCancel);
        Assert.Throws<InvalidOperationException>(() => perform(all[^1]));
        Assert.Empty(session.Written);
    }

    [Fact]
    public void Offer_ThatIsOver_TakesNoAnswer()
    {
        selection.BeginOffer(read(main));
        // Keeps hold of the first offer after it has ended. The second has the same content, so an
        // answer let through by mistake would show in the session or close the current offer.
        var late = selection.CurrentOffer!;
        selection.EndOffer();
        selection.BeginOffer(read(main));

        late.Advance();
        late.Cancel();

        Assert.Empty(session.Written);
        Assert.NotNull(selection.CurrentOffer);
    }

    /// <summary>Whoever answers by themselves may do so before others have heard of the offer.</summary>
    [Fact]
    public void Responders_HearOfTheirKindOfStep()
    {
        var heard = new List<string>();
        selection.RegisterResponder<IActionSelection>(step => heard.Add("action"));
        selection.RegisterResponder<ISelectionRoot>(root => heard.Add("root"));
        selection.SelectionEnded += root => heard.Add("end");
        selection.BeginOffer(read(main));
        perform("u");
        perform(">");
        perform("<");
        // Registered while the entity is being chosen, so it first runs at the next choice of
        // action. It answers from within the callback, and as action 1 of u has no targets, that
        // ends the offer. The earlier responder has heard of the step by then, hence "action"
        // before "end".
        selection.RegisterResponder<IActionSelection>(step =>
        {
            ((IActionSelection)selection.CurrentChoice!).Select(idOf<AbilityID>("1"));
            selection.CurrentOffer!.Advance();
        });
        perform("u");
        perform(">");

        Assert.Equal(["root", "action", "root", "action", "end"], heard);
        Assert.Single(session.Written);
    }

    /// <summary>
    /// Only braces around a single character are names; the braces of the JSON itself enclose more
    /// and stay.
    /// </summary>
    private static SelectionMessage read(string offer) =>
        (SelectionMessage)JSON.Deserialize(Regex.Replace(offer, "{(.)}", static name => guidOf(name.Groups[1].Value)))!;

    /// <summary>
    /// The character code becomes the first eight digits: "a" is 0x61 and gives
    /// 00000061-0000-4000-8000-000000000000.
    /// </summary>
    private static string guidOf(string name) => $"{(int)name[0]:x8}-0000-4000-8000-000000000000";

    /// <summary>
    /// T needs a constructor that takes the ID as a string, since it is found by reflection.
    /// </summary>
    private static T idOf<T>(string name) => (T)Activator.CreateInstance(typeof(T), guidOf(name))!;

    /// <summary>The name of a message, and what is in it but for what all answers have.</summary>
    private static string describe(object message)
    {
        // Reverses guidOf, so that 00000061 and its tail become {a} again.
        var text = Regex.Replace(
            JSON.ToJSON(message), "([0-9a-f]{8})-0000-4000-8000-000000000000", static id => $"{{{(char)Convert.ToInt32(id.Groups[1].Value, 16)}}}");
        // Shortens a target response to its list and strips quotes and braces there, which is why
        // targets read [a] while other IDs read "{u}".
        text = Regex.Replace(
            text, """{"entityList":(.*?),"name":"EntityListTargetResponse"}""", static list => list.Groups[1].Value.Replace("\"{", "").Replace("}\"", ""));
        // Messages differ in the case of "gameID" and in whether the counter comes first or last.
        // Both are checked against f and 7 where they stand and then left out.
        var parts = Regex.Match(text, """^{"name":"(\w+)","value":{"[gG]ameID":"{f}",(?:"Counter":7,)?(.*?)(?:,"counter":7)?}}$""");
        Assert.True(parts.Success, text);
        return $"{parts.Groups[1]} {parts.Groups[2]}";
    }

    private void perform(string gesture)
    {
        // The order matters: > and < apply whatever the choice is, and taking back must be tried
        // before choosing, or "-a" would be read as a name. A button is a single digit, so "#1"
        // gives '1' - '0' = 1.
        switch (selection.CurrentChoice, gesture[0])
        {
            case (_, '>'): selection.CurrentOffer!.Advance(); break;
            case (_, '<'): selection.CurrentOffer!.Cancel(); break;
            case (IMulliganChoice choice, '#'): choice.MakeMulliganChoice(gesture == "#1"); break;
            case (ISingleIntegerChoice choice, '#'): choice.Select(gesture[1] - '0'); break;
            case (IActionSelection choice, _): choice.Select(idOf<AbilityID>(gesture)); break;
            case (IEntityListSelection choice, '-'): choice.Unselect(idOf<EntityID>(gesture[1..])); break;
            case (IEntityListSelection choice, _): choice.Select(idOf<EntityID>(gesture)); break;
            case var (choice, _): throw new ArgumentException($"{choice} takes no {gesture}.");
        }
    }
}
