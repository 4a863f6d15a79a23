/*
 * Stands in for the server of a match: it builds a question from the entities of the selection
 * timeline, dispatches it as an offline message and waits for the reply. Write receives what the
 * client sends, keeps it as text and decides whether it counts as an answer; OnFrame then asks the
 * same kind of question again, while Ask switches to another kind. The first suitable offer is
 * kept in main. Every question takes its GameID from there and several also their prompt or plays,
 * so nothing is dispatched before main is set.
 */
using System.Text.RegularExpressions;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match;
using vantrel.match.selection;
using vantrel.match.selection.messages;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.scenes;

/// <summary>
/// The other end of a recorded match. It asks what the player does, says what it has heard, and asks the same again. Everybody can have it
/// ask any other kind of question, also those that no card asks yet.
/// </summary>
public sealed partial class ChoosingDemo : SessionProvider
{
    /// <summary>
    /// Holds functions, not messages, so each question is built anew from the match as it stands
    /// when it is asked. The order counts too: AskNumber picks by position, and the drop-down gets
    /// the names in the same order.
    /// </summary>
    private readonly OrderedDictionary<string, Func<SelectionMessage>> questions;

    [Authored]
    private Text answer = null!;

    /// <summary>Of all questions.</summary>
    [Authored]
    private DropDown list = null!;

    /// <summary>
    /// Both abilities get their IDs once per instance, so a question that is asked again offers the
    /// same ones.
    /// </summary>
    private readonly SelectableAction firstAbility = new() { ActionID = new(Guid.NewGuid()), SelectionType = "Ability", Description = "Wake somebody$$$" };
    private readonly SelectableAction secondAbility = new() { ActionID = new(Guid.NewGuid()), SelectionType = "Ability", Description = "Sing" };
    private readonly List<string> heard = [];
    /// <summary>
    /// Has to be a key of questions, or the lookup in OnFrame throws.
    /// </summary>
    private string asked = "Anything";
    /// <summary>
    /// Set once and then kept as the pattern for other questions. "Anything" dispatches this very
    /// object, so its Counter is overwritten each time.
    /// </summary>
    private SelectionWithTargetsAndActionsRequired? main;
    private int counter;
    /// <summary>
    /// Starts as false, so nothing is dispatched until the player has answered the offer that is
    /// already there, or Ask was called.
    /// </summary>
    private bool isAnswered;

    /// <summary>
    /// Many of these functions read main or the match, which are not there yet when the constructor
    /// runs. That does no harm, as they are first called from OnFrame, after its check of main.
    /// </summary>
    public ChoosingDemo() => questions = new()
    {
        ["Anything"] = () => main!,
        ["Hits each"] = hitsEach,
        ["Killer"] = killer,
        ["Ability"] = () => act(firstAbility),
        ["Abilities"] = () => act(firstAbility, secondAbility),
        ["Harms"] = harm,
        ["Armed"] = armed,
        ["Sings"] = () => sing(true),
        ["Only sings"] = () => sing(false),
        ["Paid again"] = paidAgain,
        ["Plan"] = () => choice("Card", [new TargetInformation[0], [targets(units(theirs))]], plan(0), plan(1)),
        ["Too many"] = () => choice("OverflowUnitSacrifice", [[targets(units(mine))]], cardOf(mine.Hand!.Children.First(isUnit))),
        ["Spellcraft"] = () => choice("SpellcraftSelection", [[targets(units(theirs))]], plan(0)),
        ["Deck"] = topBottom,
        ["Becomes"] = () => choice("Consume", [[targets(units(theirs))], [targets(units(mine))]], plan(0), plan(1)),
        ["Unseen"] = () => playFirst(targets([mine.Field!, match.KeywordIMarker!])),
        ["Damage"] = shareDamage,
        ["New target"] = () => ask([targets(units(theirs))], ("RetargetedEntityID", mine.Hand!.Children[0].EntityID.ToString())),
        ["Weapons"] = () => ask([targets([theirs.Player!, .. theirs.Player!.Children.Where(EntityUtil.IsCard)])]),
        ["Breaks"] = () => playFirst(targets([theirs.Player!, .. theirs.Player!.Children.Where(EntityUtil.IsCard)])),
        ["Protected"] = () => choice(
            "SpellcraftSelection", [[targets(units(theirs))]],
            [("ProtectedTargets", units(theirs).Select(static unit => (object)unit.EntityID.ToString()).ToArray())], plan(0)),
        ["Two of them"] = () => ask([targets(units(theirs), 2)]),
        ["If you like"] = () => ask([targets(units(theirs), forced: false)]),
        ["Number"] = () => ask([new XTargetInformation { Min = 1, Max = 4, TargetPrompt = new("match.prompt.target") }]),
        ["Color"] = () => new RuneCustomChoiceRequired
        {
            Kind = "Rune",
            Prompt = new("match.prompt.color"),
            Buttons = [new("Fire"), new("Time"), new("Shadow")],
            SourceEntity = mine.Hand!.Children[0].EntityID,
        },
        ["Revealed"] = () => revealed(3),
        ["Search"] = () => revealed(3, forced: false),
        ["Found nothing"] = () => revealed(0, forced: false),
        ["Void"] = () => ask([targets([.. mine.Discard!.Children])]),
        ["Three of the void"] = () => ask([targets([.. mine.Discard!.Children], 3)]),
        ["Digs up"] = () => playFirst(targets([.. mine.Discard!.Children])),
    };

    public override bool Initialized => true;

    /// <summary>The last that was answered.</summary>
    public string Heard => heard.Count > 0 ? heard[^1] : "";

    /// <summary>
    /// Looked up on every use and not cached. It throws while there is no timeline with entities,
    /// whereas describe copes with that.
    /// </summary>
    private static VantrelEntities match => MatchQueues.Find().GetSelectionTimeline!.Entities!;

    private static PlayerEntities mine => match.Player1;

    private static PlayerEntities theirs => match.Player2;

    /// <summary>How the first card of the hand is played.</summary>
    private SelectionWithTargetsAndActionsRequired.TargetsAndActions firstPlay =>
        main!.TargetMap.First(static row => match.Find(row.EntityID)!.Parent == mine.Hand);

    public override void Write(object message)
    {
        // The text begins with the message's name, because describe cuts off what stands before
        // it. The checks by prefix here rely on that.
        var text = describe(message);

        // What the player looks at is no answer.
        if (text.StartsWith("PlayerInteracted", StringComparison.Ordinal))
        {
            return;
        }

        heard.Add(text);
        // Messages that begin with Declare or Clear are shown but don't finish the question. The
        // flag is only ever raised here, so one of them coming after a real answer doesn't
        // withdraw it.
        isAnswered |= !heard[^1].StartsWith("Declare", StringComparison.Ordinal) && !heard[^1].StartsWith("Clear", StringComparison.Ordinal);
        answer.Value = string.Join('\n', heard.TakeLast(4));
    }

    /// <summary>Asks another kind of question from now on.</summary>
    public void Ask(string name)
    {
        asked = name;
        // Ends the offer on screen without an answer; the flag below then makes OnFrame dispatch
        // the new question as if one had been given.
        Selection.Get().EndOffer();
        isAnswered = true;
    }

    /// <summary>
    /// Counts from zero in the order in which the questions were added, and throws outside that
    /// range.
    /// </summary>
    public void AskNumber(int number) => Ask(questions.GetAt(number).Key);

    protected override void OnStarted()
    {
        base.OnStarted();
        list.Options.AddRange(questions.Keys);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Looks again each frame until an offer of this type turns up; offers of other types leave
        // main null.
        main ??= Finder.TryFind(out Selection? selection) ? selection.OfferMessage as SelectionWithTargetsAndActionsRequired : null;

        // The question is built last, once main is known to be there, since builders such as
        // killer and playFirst read it unchecked.
        if (isAnswered && main is not null && questions[asked]() is { } question)
        {
            isAnswered = false;
            question.GameID = main.GameID;
            // Runs on over all kinds of questions, beginning with 1, so the same question has a
            // new number each time it is asked.
            question.Counter = ++counter;
            DispatchOfflineMessage(new SequenceMessage { Msg = question }, sanitize: false);
        }
    }

    /// <summary>
    /// Matches the usual lower-case form of a GUID: 8 digits, a dash, and 27 more digits or dashes,
    /// 36 characters in all.
    /// </summary>
    [GeneratedRegex("[0-9a-f]{8}-[0-9a-f-]{27}")]
    private static partial Regex identifiers();

    private static string describe(object message)
    {
        var known = MatchQueues.Find().GetSelectionTimeline?.Entities;
        // Replaces each ID by the name of its entity, or by "…" if there is no such entity or it
        // has no name.
        var text = identifiers().Replace(JSON.ToJSON(message), id => known?.Find(new EntityID(id.Value))?.Composition?.TryGetOne<NameData>()?.Name ?? "…");
        // The order matters: the later patterns contain no quotes, and the last one expects the
        // game's ID to be "…" already. So {"name":"X","value":{"gameID":"…","a":1}} becomes X
        // a:1}}.
        return text.Replace("\"", "", StringComparison.Ordinal).Replace("{name:", "", StringComparison.Ordinal)
            .Replace(",value:{gameID:…,", " ", StringComparison.Ordinal);
    }

    private static bool isUnit(EntityComponent card) => card.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Unit;

    private static bool isSpell(EntityComponent card) => card.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Spell;

    /// <summary>
    /// Takes the units on the field at this moment, in their order there. Callers that use [0] or
    /// [..3] need at least that many.
    /// </summary>
    private static EntityComponent[] units(PlayerEntities player) => [.. player.Field!.Children.Where(isUnit)];

    /// <summary>
    /// Describes a card as if it lay in the player's pile of removed cards. Without an id it keeps
    /// that of the real card; with a new one, as from plan, it is a card that the match doesn't
    /// contain.
    /// </summary>
    private static SerializedEntity cardOf(EntityComponent card, EntityID? id = null) => new()
    {
        EntityID = id ?? card.EntityID,
        ParentID = mine.RemoveFromGamePile!.EntityID,
        OwningPlayerID = card.OwningPlayerID,
        EntityName = card.EntityName,
        ArchetypeID = card.GetAttribute(VantrelAttributes.ArchID).Value,
        Attributes = new MutableAttributes(card).AsReadOnly,
    };

    /// <summary>A card that nobody has.</summary>
    private static SerializedEntity plan(int number) => cardOf(theirs.Field!.Children[number], new EntityID(Guid.NewGuid()));

    /// <summary>
    /// Every valid target is also hinted as a strong one. The prompt turns to the plural as soon as
    /// more than one is to be selected.
    /// </summary>
    private static EntityListTargetInformation targets(EntityComponent[] valid, int count = 1, bool forced = true) => new()
    {
        ValidTargets = [.. valid.Select(static entity => entity.EntityID)],
        HintTargetMap = new() { [TargetStrength.Strong] = [.. valid.Select(static entity => entity.EntityID)] },
        NumberToSelect = count,
        MinimumToSelect = -1,
        Forced = forced,
        TargetPrompt = new(count > 1 ? "match.prompt.targets" : "match.prompt.target"),
    };

    /// <summary>
    /// Puts all steps, in their order, under the player's own entity, so the question belongs to no
    /// card. Parameter names must differ, or ToDictionary throws.
    /// </summary>
    private static SelectionWithTargetsRequired ask(TargetInformation[] steps, params (string Name, object? Value)[] parameters) => new()
    {
        TargetMap = new() { [mine.Player!.EntityID] = steps },
        Forced = true,
        IgnoreFirst = true,
        SelectionParams = parameters.ToDictionary(static one => one.Name, static one => one.Value),
    };

    /// <summary>
    /// Four arguments with an array at the end fit only the overload below, so this doesn't call
    /// itself.
    /// </summary>
    private static CustomChoiceWithTargetsRequired choice(string kind, TargetInformation[][] steps, params SerializedEntity[] options) =>
        choice(kind, steps, [], options);

    /// <summary>
    /// Rows of steps and options go together by position, and callers pass equally many: "Plan" has
    /// an empty row for its first card and one step for its second. IgnoreFirst is set for a single
    /// option only. The hand must hold a card, which becomes the source.
    /// </summary>
    private static CustomChoiceWithTargetsRequired choice(
        string kind, TargetInformation[][] steps, (string Name, object? Value)[] parameters, params SerializedEntity[] options) => new()
        {
            Forced = true,
            IgnoreFirst = options.Length == 1,
            ChoiceKind = kind,
            Choices = [.. options],
            ChoiceTargets = [.. steps],
            TargetPreferences = [.. options.Select(static _ => TargetPreference.Optimal)],
            SourceEntity = mine.Hand!.Children[0].EntityID,
            SelectionParams = parameters.ToDictionary(static one => one.Name, static one => one.Value),
            Prompt = new("com.brenholtcraft.vantrel.rules.states.AgendaPhaseState.ChoosePlay"),
        };

    private static CustomChoiceWithTargetsRequired topBottom()
    {
        // Kept in a variable because plan makes a new ID on each call, and the target has to be
        // the very card that is offered.
        var card = plan(0);
        return choice(
            "TopBottomChoice",
            [[new TopBottomCustomChoiceTargetInformation
            {
                Target = card.EntityID,
                Choices = [new("Top"), new("Bottom")],
                TargetPrompt = new("match.prompt.target"),
            }]],
            card);
    }

    /// <summary>Cards of the deck, some of them several times.</summary>
    private static SelectionWithTargetsRequired revealed(int count, bool forced = true)
    {
        // Needs as many cards on the opponent's field as it shows. It is made for three at most:
        // Zip stops at the shorter side, so a fourth card would get no count. With 0 all the
        // collections are empty.
        SerializedEntity[] cards = [.. Enumerable.Range(0, count).Select(plan)];
        return ask([new RevealDetailedEntityListTargetInformation
        {
            RevealEntities = [.. cards],
            ValidTargets = [.. cards.Select(static card => card.EntityID!)],
            ValidTargetCounts = cards.Zip([3, 1, 2]).ToDictionary(static card => card.First.EntityID!, static card => card.Second),
            NumberToSelect = 1,
            MinimumToSelect = forced ? -1 : 0,
            Forced = forced,
            TargetPrompt = new("match.prompt.target"),
        }]);
    }

    /// <summary>Three units block one attacker, who can still do five points of damage.</summary>
    private static SelectionWithTargetsRequired shareDamage()
    {
        // Unlike the other builders, this one also changes the match on display, so that the fight
        // can be seen there.
        var shown = AnimationMatchData.Find();
        // Throws unless the player has a unit and the opponent at least three.
        var (attacker, blockers) = (units(mine)[0], units(theirs)[..3]);
        // Clears the fight from the last time, as this runs again whenever the question is
        // repeated.
        shown.AttackEffects.Clear();
        shown.AttackEffects.BeginAttack(attacker.EntityID, theirs.Player!.EntityID);

        foreach (var blocker in blockers)
        {
            shown.AttackEffects.BeginDefend(blocker.EntityID, attacker.EntityID);
        }

        // The player exists twice, in the timeline's entities and in the match on display, and
        // both need the amount.
        foreach (var player in new[] { mine.Player!, shown.Player1Entity! })
        {
            player.ModifyAttribute(VantrelAttributes.CurrentAttackerAmount.Factory(5));
        }

        var step = targets(blockers);
        step.TargetPrompt = new("com.brenholtcraft.vantrel.rules.states.FightPhase.DamageBreakdown");
        return new() { TargetMap = new() { [attacker.EntityID] = [step] }, Forced = true, IgnoreFirst = true };
    }

    /// <summary>The player can pay for more of a spell that the first card of the hand brings.</summary>
    private SelectionWithTargetsAndActionsRequired paidAgain() => playFirst(new CostedMultiEntityListTargetInformation
    {
        ValidTargets = [firstPlay.EntityID!], NumberToSelect = 4, ChooseDuplicateTargets = true, TargetPrompt = new("Pay for it again?"),
        SelectionContext = new() { Cost = 2, Flavor = "source", Bonus = true, EntityData = cardOf(mine.Discard!.Children.First(isSpell)) },
    });

    /// <summary>The first unit can attack, or fight another one.</summary>
    private SelectionWithTargetsAndActionsRequired killer() => new()
    {
        TargetMap = [.. new[] { (SelectionConstants.AttackAbility, targets([theirs.Player!])), (SelectionConstants.KillerAbility, targets(
            [.. units(theirs), theirs.Player!, .. theirs.Player!.Children.Where(EntityUtil.IsCard)])) }
            .Select(static action => new SelectionWithTargetsAndActionsRequired.TargetsAndActions
            {
                EntityID = units(mine)[0].EntityID,
                SelectableAction = new SelectableAction { ActionID = action.Item1, SelectionType = "Ability" },
                TargetInfoList = [action.Item2],
            })],
        TargetType = main!.TargetType,
        Prompt = main.Prompt,
    };

    /// <summary>The first unit can attack, or use one of its abilities.</summary>
    private SelectionWithTargetsAndActionsRequired act(params SelectableAction[] abilities)
    {
        // killer returns two rows, the attack and then the fight. Only the attack is kept, and
        // each ability adds a row after it.
        var question = killer();
        question.TargetMap =
        [
            question.TargetMap[0],
            .. abilities.Select(static ability => new SelectionWithTargetsAndActionsRequired.TargetsAndActions
            {
                EntityID = units(mine)[0].EntityID, SelectableAction = ability, TargetInfoList = [targets(units(theirs))],
            }),
        ];
        return question;
    }

    /// <summary>The player can strike with a weapon, or use a relic.</summary>
    private SelectionWithTargetsAndActionsRequired armed()
    {
        var question = act(new SelectableAction { ActionID = SelectionConstants.RelicAttackUnitsAbility, SelectionType = "Ability" }, secondAbility);
        // Drops the attack that act puts first, which leaves the relic attack and the second
        // ability. They are then moved from the unit to the player.
        question.TargetMap = question.TargetMap[1..];
        Array.ForEach(question.TargetMap, static action => action.EntityID = mine.Player!.EntityID);
        return question;
    }

    private SelectionWithTargetsAndActionsRequired sing(bool attacks)
    {
        var question = killer();
        // The attack stays in front only if asked for. Singing has no targets, so its list of
        // steps is empty.
        question.TargetMap =
        [
            .. attacks ? question.TargetMap[..1] : [],
            new SelectionWithTargetsAndActionsRequired.TargetsAndActions
            {
                EntityID = units(mine)[0].EntityID, SelectableAction = secondAbility, TargetInfoList = [],
            },
        ];
        return question;
    }

    /// <summary>All that the first unit can do is bad for the player.</summary>
    private SelectionWithTargetsAndActionsRequired harm()
    {
        // Has the ID of the first ability but another description and a negative preference.
        // Without the attack, which is cut off below, it is the only thing the unit can do.
        var question = act(new SelectableAction
        {
            ActionID = firstAbility.ActionID, SelectionType = "Ability", Description = "Wake them all", TargetPreference = TargetPreference.Negative,
        });
        question.TargetMap = question.TargetMap[1..];
        return question;
    }

    /// <summary>The first card of the hand hits all enemy units, without being aimed.</summary>
    private SelectionWithTargetsAndActionsRequired hitsEach()
    {
        // Built apart from the play, because Selected has to be changed before playFirst wraps it.
        var all = targets(units(theirs));
        all.Selected = false;
        var play = playFirst(all);
        play.SelectionParams["PredictiveTargets"] = new object?[]
        {
            new Dictionary<string, object?>
            {
                // Source and ability are passed as text and must name the same play as the
                // question, so both come from firstPlay.
                ["source"] = $"{firstPlay.EntityID}",
                ["abilityID"] = $"{firstPlay.SelectableAction!.ActionID}",
                ["targetIndices"] = new object?[] { 0 },
            },
        };
        return play;
    }

    /// <summary>Only one card of the hand can be played, at these targets.</summary>
    private SelectionWithTargetsAndActionsRequired playFirst(TargetInformation aimedAt) => new()
    {
        TargetMap = [new() { EntityID = firstPlay.EntityID, SelectableAction = firstPlay.SelectableAction, TargetInfoList = [aimedAt] }],
        TargetType = main!.TargetType,
        Prompt = main.Prompt,
    };
}
