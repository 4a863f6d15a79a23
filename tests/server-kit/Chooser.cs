/*
 * Turns an offer of the server into the messages a client would send back, picking at random among
 * what the offer allows. Answer chooses by the offer's name: simple choices are made on the spot,
 * blocks go to fight, and any name not listed goes to act, for a turn's actions and attacks.
 * Targets are drawn by targets wherever an answer needs them. All draws come from one seeded
 * random, so the same offers in the same order get the same answers, and a draw added or moved
 * changes those that follow.
 */
using System.Text.Json.Nodes;

namespace vantrel.server.testing;

/// <summary>Answers offers by chance, and knows no more of a match than what stands in them.</summary>
internal sealed class Chooser(int seed)
{
    private readonly Random random = new(seed);

    /// <summary>What the client says, the answer last.</summary>
    public IEnumerable<(string Name, JsonObject Value)> Answer(string name, JsonObject offer)
    {
        // Each answer names the game and the counter of its offer. The casts take out plain
        // values, because a JsonNode that already has a parent can't be added to another.
        var head = new JsonObject { ["gameID"] = (string)offer["gameID"]!, ["counter"] = (int)offer["counter"]! };

        switch (name)
        {
            case "MulliganChoiceRequired":
                return [("GameMulliganChoice", with("mulligan", random.Next(2) == 0))];
            case "VantrelSideboardSelectionRequired":
                head.Add("first", random.Next(2) == 0);
                return [("SideboardSelection", with("ready", true))];
            case "RuneCustomChoiceRequired":
                return [("GameCustomChoice", with("selection", random.Next(offer["buttons"]!.AsArray().Count)))];
            // The names in this answer begin with capitals, so it can't be built on head.
            case "CustomChoiceWithTargetsRequired":
                var option = random.Next(offer["TargetPreferences"]!.AsArray().Count(static preference => (string?)preference != "Unselectable"));
                return
                [
                    ("CustomChoiceWithTargets", new JsonObject
                    {
                        ["GameID"] = (string)offer["gameID"]!,
                        ["Counter"] = (int)offer["counter"]!,
                        ["Selection"] = new JsonArray(option, targets(offer["ChoiceTargets"]![option]!.AsArray())),
                    }),
                ];
            case "SelectionWithTargetsRequired":
                // Single throws unless exactly one source asks for targets.
                var (source, steps) = offer["targetMap"]!.AsObject().Single();
                return [("SelectionWithTargets", with("selection", new JsonObject { ["entityID"] = source, ["targetResponses"] = targets(steps!.AsArray()) }))];
            case "MultipleSelectionWithTargetsRequired":
                return fight(offer, head);
            default:
                return act(offer, head);
        }

        JsonObject with(string key, JsonNode value)
        {
            head.Add(key, value);
            return head;
        }
    }

    private IEnumerable<(string, JsonObject)> act(JsonObject offer, JsonObject head)
    {
        var rows = offer["TargetMap"]!.AsArray();
        var attackers = rows.Where(row => descriptionOf(row!) == "Attack").ToArray();
        // Unless an action is forced, there is one more outcome than rows. With 3 rows the roll is
        // 0 to 3, and 3 means that nothing is selected; when forced it ends at 2.
        var roll = random.Next(rows.Count + ((bool)offer["forced"]! ? 0 : 1));

        // As often as not, attackers are all named at once, as with a mouse.
        if (attackers.Length > 0 && random.Next(2) == 0)
        {
            var mustAttack = offer["TargetPreferences"]!
                .AsArray()
                .Where(pair => (string)pair![1]! == "ForcedAttacker")
                .Select(pair => (string)pair![0]!)
                .ToHashSet();
            // Each attacker joins by an even chance, and those that must attack join anyway.
            // ToArray fixes the draw, since the result is read more than once below.
            var chosen = attackers.Where(row => random.Next(2) == 0 || mustAttack.Contains((string)row!["EntityID"]!)).ToArray();
            var selection = new JsonObject();
            var said = new List<(string, JsonObject)>();

            // If chance has left everybody out, the first attacker goes alone, so this branch
            // never declares an empty attack.
            foreach (var row in chosen.Length > 0 ? chosen : [attackers[0]])
            {
                // The enemy is the first valid target of the attacker's first step; it isn't
                // drawn.
                var (attacker, enemy) = ((string)row!["EntityID"]!, (string)row["TargetInfoList"]![0]!["validTargets"]![0]!);
                selection[attacker] = new JsonArray(enemy);
                said.Add(("DeclareAttacker", new JsonObject { ["gameID"] = (string)offer["gameID"]!, ["attackerID"] = attacker, ["defenderID"] = enemy }));
            }

            // One time in five the declared attackers are taken back and no selection is sent.
            if (random.Next(5) == 0)
            {
                return [.. said, ("BacktrackCombatSelection", new JsonObject { ["gameID"] = (string)offer["gameID"]! })];
            }

            head["selection"] = selection;
            return [.. said, ("MultipleSelectionWithTargets", head)];
        }

        if (roll < rows.Count)
        {
            var row = rows[roll]!;
            head["selection"] = new JsonArray(
                new JsonArray((string)row["EntityID"]!, (string)row["SelectableAction"]!["actionID"]!), targets(row["TargetInfoList"]!.AsArray()));
        }

        // What is null isn't written.
        return [("SelectionWithTargetsAndActions", head)];
    }

    private IEnumerable<(string, JsonObject)> fight(JsonObject offer, JsonObject head)
    {
        var forced = offer["forcedTargets"]!.AsArray().Select(id => (string)id!).ToHashSet();
        var mustBeFought = offer["forcedSecondStageTargets"]!.AsArray().Select(id => (string)id!).ToHashSet();
        // Whom each fighter may fight, by the fighter's ID.
        var opponents = offer["targetMap"]!.AsObject().ToDictionary(
            fighter => fighter.Key, fighter => fighter.Value!["targets"]!.AsArray().Select(target => (string)target!["entity"]!).ToArray());
        // How many fighters could take on at least one of those who must be fought.
        var able = opponents.Count(fighter => fighter.Value.Any(mustBeFought.Contains));
        Dictionary<string, string> chosen;

        // The rule by which clients let nobody go on before.
        do
        {
            // Forced fighters always join, others three times in four, each against one drawn
            // opponent. A draw that breaks the rule is thrown away whole and made again.
            chosen = opponents.Where(fighter => forced.Contains(fighter.Key) || random.Next(4) > 0)
                .ToDictionary(fighter => fighter.Key, fighter => fighter.Value[random.Next(fighter.Value.Length)]);
        }
        while (!isEnough());

        head["selection"] = new JsonObject(chosen.Select(fighter => KeyValuePair.Create<string, JsonNode?>(fighter.Key, new JsonArray(fighter.Value))));
        return [("MultipleSelectionWithTargets", head)];

        bool isEnough()
        {
            var fought = chosen.Where(fighter => opponents[fighter.Key].Any(mustBeFought.Contains)).Select(fighter => fighter.Value).ToHashSet();
            // Enough if all who must be fought are, or if each able fighter has a different one of
            // them. With A, B and C to be fought and two able fighters, A and B will do; if both
            // take A, only one is counted and the draw is repeated. If nobody must be fought, the
            // first draw holds.
            return mustBeFought.IsSubsetOf(fought) || (fought.Count == able && fought.IsSubsetOf(mustBeFought));
        }
    }

    /// <summary>
    /// Steps that aren't marked as selected get no entry. For the others the valid targets are
    /// shuffled and the first few taken, so none is named twice: 2 of 3 gives two different ones.
    /// </summary>
    private JsonArray targets(JsonArray steps) => new([.. steps.Where(step => (bool)step!["selected"]!).Select(step =>
    {
        var from = step!["validTargets"]!.AsArray().Select(id => (string)id!).ToArray();
        random.Shuffle(from);
        return new JsonObject
        {
            ["entityList"] = new JsonArray([.. from.Take((int)step["numberToSelect"]!).Select(id => (JsonNode)id)]),
            ["name"] = "EntityListTargetResponse",
        };
    })]);

    private static string descriptionOf(JsonNode row) => (string)row["SelectableAction"]!["description"]!;
}
