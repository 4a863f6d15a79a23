/*
 * Tries the rules of a match in small situations, with a card set made for the purpose. A row of a
 * theory gives the two sides, the deeds and what is to come of them, in the words that PlayedMatch
 * reads. Five theories hand their rows to play, which does the deeds, goes on to the next main
 * phase and looks for the expected fragments in order. The last theory stops right after the deeds
 * and makes sure that a further deed is refused. The rows share the card set, but no match.
 */
using vantrel.server.cards;

namespace vantrel.server.tests.matches;

/// <summary>The rules of a match, each in a small situation: what both players have, what they do, and what is told then.</summary>
public sealed class RulesTests
{
    /// <summary>
    /// A line gives a name, a kind and any rules, parted by bars, and CardsFrom makes a set of
    /// them, adding a cost where the name has none. Stone is the only basic power, and many rows
    /// rest on that: a side has 4 power and a deck of 20 Stones unless told otherwise, hence "4
    /// power" and "Ann draws Stone" below. A second basic card would make it 8 power. Rows also
    /// count with the attack, health and rules given here, so changing a card changes what they
    /// must expect, while a new card at the end leaves them alone.
    /// </summary>
    private static readonly CardSet cards = PlayedMatch.CardsFrom("""
        Stone | basic power
        Bear | common unit 2/2, Beast
        Ox | common unit 4/4, Beast
        Wall | common unit 0/5
        Fencer | common unit 3/2 | Quickdraw
        Hunter | common unit 3/3 | Killer
        Bully | common unit 2/2 | Taunt
        Brawler | common unit 2/2 | Defiant
        Rhino | common unit 5/5 | Overwhelm
        Leech | common unit 2/2 | Lifesteal
        Guard | common unit 2/2 | Endurance
        Drummer | common unit 1/1 | Warcry
        Mammoth | common unit 3/3 | Second Wind
        Berserker | common unit 3/2 | Reckless
        Viper | common unit 1/1 | Deadly
        Crone | common unit 1/3 | Wither
        Twin | common unit 2/2 | Double Damage
        Hawk | common unit 2/2 | Flying
        Ghost | common unit 1/1 | Unblockable
        Hound | common unit 2/1 | Charge
        Knight | common unit 2/2 | Aegis
        Grudge | common unit 2/2 | Revenge
        Cobra | common unit 1/1 | Quickdraw, Deadly
        Witch | common unit 2/1 | Quickdraw, Wither
        Basilisk | common unit 4/4 | Deadly, Overwhelm
        Ogre | common unit 2/2 | Double Damage, Overwhelm, Lifesteal
        Heckler | common unit 1/1 | Taunt, Flying
        Shade | common unit 1/1 | Taunt, Unblockable
        Sentinel | common unit 3/3 | Killer, Endurance
        Revenant | common unit 2/2 | Second Wind, Revenge
        Mourner | common unit 1/3 | When another unit of yours dies: Give this unit +1/+1.
        Bomb | common unit 1/1 | When it dies: Deal 2 damage to any target.
        Scout | common unit 1/1 | When it hits your opponent: Draw a card.
        Captain | common unit 1/1 | Your other units get +1/+1.
        Packmaster | common unit 1/1 | Your Beasts have Charge.
        Shepherd | common unit 1/1 | When you play another unit: Give it +1/+1.
        Colossus | common unit 3/3 | When it attacks: Deal 1 damage to each enemy unit.
        Healer | common unit 1/1 | At the start of your turn: Gain 2 health.
        Oracle | common unit 1/1 | When played: Draw a card.
        Trader | common unit 1/1 | When played: Take any card from your market.
        Apprentice | common unit 1/1 | When you play a spell: Give this unit +2/+0 this turn.
        Tally | common unit 1/1 | Every third spell you play: Gain 5 health.
        Furnace | common unit 1/1 | Every third turn of yours: Gain 5 health.
        Scholar | common unit 1/1 | Your spells deal 1 more damage. Your spells cost 1 less.
        Ferryman | common unit 1/1 | Your spells need no influence.
        Riddle (1 PP) | common spell | Gain 2 health.
        Sword | common weapon +2/+1
        Plate | common weapon +0/+2 | Aegis
        Frailty | common curse -2/-2
        Blade | common weapon +1/+0 | Quickdraw
        Salt | common weapon +1/+1 | Lifesteal
        Cannon | common relic weapon 3/2
        Crossbow | common relic weapon 2/3
        Lamp | common relic | At the start of your turn: Gain 1 health.
        Bolt | common fast spell | Deal 2 damage to any target.
        Sip | common fast spell | Deal 2 damage to any target and gain 2 health.
        Snuff | common fast spell | Kill an enemy unit.
        Storm | common spell | Deal 2 damage to each unit.
        Plague | common fast spell | Deal 1 damage to each enemy unit.
        Net | common fast spell | Stun an enemy unit and draw a card.
        Judgement | common spell | Silence an enemy unit and give it -2/-2.
        Hush | common fast spell | Silence a unit.
        Undo | common fast spell | Return a unit to its owner's hand.
        Pond | common fast spell | Turn an enemy unit into a 1/1 Frog.
        Courage | common fast spell | Give a unit of yours +2/+2 this turn.
        Gift | common fast spell | Give a unit of yours +1/+1 and Aegis.
        Charter | common fast spell | Give each unit of yours +1/+1 and Endurance.
        Wake | common fast spell | Ready each unit of yours and give them +1/+1 this turn.
        Duel | common fast spell | A unit of yours fights an enemy unit.
        Raise | common spell | Play a unit that costs 4 or less from your void.
        Dig | common spell | Put the top two cards of your deck into your void, then return a unit from your void to your hand.
        Whisper | common spell | Your opponent discards two random cards.
        Muster | common spell | Play three 1/1 Frogs.
        Break | common spell | Break an enemy attachment.
        Bargain | common spell | Draw two cards and deal 3 damage to you.
        Duo | common spell | Deal 1 damage to any target. Deal 1 damage to any target.
        Kiln | common site 5 | Kindle: Play a 1/1 Frog. | Raid: Return a unit from your void to your hand. | Then Eruption: Deal 3 damage to each enemy.
        Phoenix | common unit 2/2 | When another unit of yours dies: Play a 1/1 Spark.
        Gate | common power | Dormant
        Wheel | common spell | Give a unit of yours Aegis, Flying or Charge at random.
        Smith | common spell | Gain 2 armor.
        Frog | token unit 1/1
        Spark | token unit 1/1 | When played: Deal 1 damage to this unit.
        """);

    /// <summary>
    /// The rows follow keywords down to their numbers. Rhino deals 2 of its 5 damage to Bear and
    /// the other 3 to Ben, who is left with 22 of 25. Brawler, a 2/2, gets +1/+1 for each of its
    /// two blockers and is 4/4. Mammoth's second wind comes once, so the next fight, on turn 3,
    /// kills it. Two Drummers add up to +2/+2, but just the first Frog gets it. "Ox 3/3 of 4" means
    /// 3 attack and 3 health left of 4. A "never" holds up to the next fragment, or to the end if
    /// none follows.
    /// </summary>
    [Theory]
    [InlineData("Bear | Ox", "Ann attacks Bear; Ben blocks Bear Ox",
        "Bear deals 2 damage to Ox; Ox deals 4 damage to Bear; Bear dies; never Ox dies; Ben: 25 health")]
    [InlineData("Fencer | Bear", "Ann attacks Fencer; Ben blocks Fencer Bear",
        "Fencer deals 3 damage to Bear; never Bear deals; never Fencer dies")]
    [InlineData("Bear | Fencer", "Ann attacks Bear; Ben blocks Bear Fencer", "Fencer deals 3 damage to Bear; Bear dies; Fencer dies")]
    [InlineData("Hunter | Bear, Ox", "Ann fights Bear Hunter; Ann passes; Ben passes; Ann attacks Hunter",
        "Hunter fights Bear; Hunter deals 3 damage to Bear; Bear deals 2 damage to Hunter; Bear dies; Hunter attacks Ben")]
    [InlineData("Bully, Bear | Ox", "Ann attacks Bully Bear; Ben blocks Bully Ox", "Ox blocks Bully")]
    [InlineData("Brawler | Bear, Bear", "Ann attacks Brawler; Ben blocks Brawler Bear Brawler Bear; Ann chooses Bear",
        "Brawler is 4/4; Brawler dies; Bear dies; Bear dies")]
    [InlineData("Rhino | Bear", "Ann attacks Rhino; Ben blocks Rhino Bear",
        "Rhino deals 2 damage to Bear; Rhino deals 3 damage to Ben; Ben: 22 health")]
    [InlineData("Leech | ", "Ann attacks Leech", "Leech deals 2 damage to Ben; Ann gains 2 health by Leech; Ann: 27 health")]
    [InlineData("Guard | Bear", "Ann attacks Guard; Ann passes; Ben attacks Bear; Ann blocks Bear Guard",
        "Guard attacks Ben; Guard blocks Bear")]
    [InlineData("Guard | ; hand Net", "Ann attacks Guard; Ben plays Net Guard",
        "Net takes effect; never Guard is stunned; Guard deals 2 damage to Ben")]
    [InlineData("Bear; hand Charter | Ox", "Ann attacks Bear; Ann plays Charter; Ann passes; Ben attacks Ox; Ann blocks Ox Bear", "Turn 2; Bear blocks Ox")]
    [InlineData("; hand Net | Bear; hand Charter", "Ann plays Net Bear; Ben passes; Ann passes; Ben plays Charter; Ben attacks Bear",
        "Bear is stunned; Bear is 3/3 Endurance; Turn 2; Bear attacks Ann")]
    [InlineData("Drummer, Drummer; hand Muster | ", "Ann attacks Drummer Drummer; Ann plays Muster",
        "next unit gets +1/+1; next unit gets +2/+2; Ann gets Frog; Frog 3/3, Frog 1/1, Frog 1/1")]
    [InlineData("Mammoth | Ox, Ox", "Ann attacks Mammoth; Ben blocks Mammoth Ox; Ann passes; Ben passes; Ann attacks Mammoth; Ben blocks Mammoth Ox",
        "Mammoth has a second wind; never dies; Turn 3; Mammoth attacks; never second wind; Mammoth dies")]
    [InlineData("Berserker, Bear | ", "Ann passes; Ann passes; Ben passes", "Berserker attacks Ben; never Bear attacks; Turn 2")]
    [InlineData("Berserker | Kiln", "Ann passes", "Berserker attacks Ben")]
    [InlineData("Viper | Ox", "Ann attacks Viper; Ben blocks Viper Ox", "Viper dies; Ox dies")]
    [InlineData("Crone | Ox", "Ann attacks Crone; Ben blocks Crone Ox", "Ox deals 4 damage to Crone; Crone dies; Ox 3/3 of 4")]
    [InlineData("Twin | Ox", "Ann attacks Twin; Ben blocks Twin Ox", "Twin deals 4 damage to Ox; Ox dies")]
    [InlineData("Hawk | Hawk, Bear", "Ann attacks Hawk; Ben blocks Hawk Hawk", "Hawk blocks Hawk")]
    [InlineData("; hand Hound, Bear | ", "Ann plays Hound; Ann plays Bear; Ann attacks Hound", "Hound attacks Ben")]
    [InlineData("Packmaster; hand Bear | ", "Ann plays Bear; Ann attacks Bear", "Bear attacks Ben")]
    [InlineData("Grudge; hand Storm, Storm | ", "Ann plays Storm; Ann plays Grudge; Ann plays Storm",
        "Grudge has its revenge; Grudge returns from the void to Ann's hand; Ann plays Grudge; Grudge dies; never Grudge has")]
    public void EachKeyword_DoesWhatItSays(string sides, string deeds, string expected) => play(sides, deeds, expected);

    /// <summary>
    /// Keywords that meet on one unit or in one fight. Basilisk is Deadly and needs just 1 damage
    /// for each Ox, so 2 of its 4 go on to Ben. Ogre's 2 attack count as 4: 1 for Ghost, 3 for Ben,
    /// and all 4 heal Ann to 29. Witch deals 2 damage but takes 1 attack from Ox, which hits back
    /// for 3. Quickdraw helps Hunter when it uses Killer, but not Fencer when Hunter picks the
    /// fight, nor Fencer in a Duel. Aegis stops one enemy spell as a whole, but neither attacks nor
    /// its owner's Storm.
    /// </summary>
    [Theory]
    [InlineData("Cobra | Ox", "Ann attacks Cobra; Ben blocks Cobra Ox", "Ox dies; never Cobra dies", TestDisplayName = "Quickdraw, Deadly")]
    [InlineData("Fencer | Mammoth", "Ann attacks Fencer; Ben blocks Fencer Mammoth",
        "Fencer deals 3 damage to Mammoth; Mammoth deals 3 damage to Fencer; second wind; Fencer dies; never Mammoth dies",
        TestDisplayName = "Quickdraw, Second Wind")]
    [InlineData("Witch | Wall, Ox", "Ann attacks Witch; Ben blocks Witch Ox",
        "Witch deals 2 damage to Ox; Ox deals 3 damage to Witch", TestDisplayName = "Quickdraw, Wither")]
    [InlineData("Crone; hand Judgement | Ox", "Ann attacks Crone; Ben blocks Crone Ox; Ann plays Judgement Ox",
        "Ox is 3/3 of 4; Ox is silenced; Ox 1/1 of 2", TestDisplayName = "Wither, silence")]
    [InlineData("Basilisk | Ox, Ox", "Ann attacks Basilisk; Ben blocks Basilisk Ox Basilisk Ox; Ann chooses Ox",
        "Basilisk deals 1 damage to Ox; Basilisk deals 1 damage to Ox; Basilisk deals 2 damage to Ben; Ox dies; Ox dies",
        TestDisplayName = "Deadly, Overwhelm")]
    [InlineData("Viper | Mammoth", "Ann attacks Viper; Ben blocks Viper Mammoth",
        "second wind; never Mammoth dies", TestDisplayName = "Deadly, Second Wind")]
    [InlineData("Ogre | Ghost", "Ann attacks Ogre; Ben blocks Ogre Ghost",
        "Ogre deals 1 damage to Ghost; Ogre deals 3 damage to Ben; Ann: 29 health", TestDisplayName = "Double Damage, Overwhelm, Lifesteal")]
    [InlineData("Heckler, Bear | Ox, Hawk", "Ann attacks Heckler Bear; Ben blocks Heckler Hawk Bear Ox",
        "Hawk blocks Heckler; Ox blocks Bear", TestDisplayName = "Taunt, Flying")]
    [InlineData("Shade, Bear | Ox", "Ann attacks Shade Bear; Ben passes",
        "Shade deals 1 damage to Ben; Bear deals 2 damage to Ben", TestDisplayName = "Taunt, Unblockable")]
    [InlineData("Sentinel | Ghost, Bear", "Ann fights Ghost Sentinel; Ann passes; Ben attacks Bear; Ann blocks Bear Sentinel",
        "Ghost dies; Sentinel blocks Bear", TestDisplayName = "Killer, Endurance")]
    [InlineData("Hunter with Sword | Fencer", "Ann fights Fencer Hunter",
        "Hunter deals 5 damage to Fencer; Fencer deals 3 damage to Hunter", TestDisplayName = "Killer, Quickdraw")]
    [InlineData("Hunter with Blade | Bear", "Ann fights Bear Hunter",
        "Hunter deals 4 damage to Bear; never Bear deals; Bear dies", TestDisplayName = "Killer with Quickdraw")]
    [InlineData("Fencer; hand Duel | Bear", "Ann plays Duel Fencer Bear",
        "Fencer deals 3 damage to Bear; Bear deals 2 damage to Fencer", TestDisplayName = "Quickdraw, fights by spells")]
    [InlineData("Revenant; hand Storm, Storm | ", "Ann plays Storm; Ann plays Storm",
        "second wind; Revenant dies; Revenant has its revenge", TestDisplayName = "Second Wind, Revenge")]
    [InlineData("Mammoth | ; hand Frailty, Frailty", "Ann passes; Ben plays Frailty Mammoth; Ben plays Frailty Mammoth",
        "Mammoth is 1/1; Mammoth dies; never second wind", TestDisplayName = "Second Wind, no health to have")]
    [InlineData("; hand Storm | Knight, Bear", "Ann plays Storm",
        "The Aegis of Knight holds; Bear dies; never Knight dies", TestDisplayName = "Aegis, each")]
    [InlineData("Knight; hand Storm | ", "Ann plays Storm", "Knight dies", TestDisplayName = "Aegis, own spells")]
    [InlineData("; hand Judgement | Knight", "Ann plays Judgement Knight",
        "The Aegis of Knight holds; never Knight is; Ben: 25 health; Knight 2/2", TestDisplayName = "Aegis, all of a spell")]
    [InlineData("Ox; hand Duel, Duel | Knight", "Ann plays Duel Ox Knight; Ann plays Duel Ox Knight",
        "The Aegis of Knight holds; never deals; Duel takes effect; Knight dies", TestDisplayName = "Aegis, fights by spells")]
    [InlineData("; hand Frailty, Frailty | Knight", "Ann plays Frailty Knight; Ann plays Frailty Knight",
        "The Aegis of Knight holds; Ann discards Frailty; Knight dies", TestDisplayName = "Aegis, curses")]
    [InlineData("Bear | Knight", "Ann attacks Bear; Ben blocks Bear Knight", "Knight dies", TestDisplayName = "Aegis, attacks")]
    [InlineData("; hand Bolt, Bolt, Snuff | Knight; hand Gift", "Ann plays Bolt Knight; Ann plays Bolt Knight; Ben plays Gift Knight",
        "The Aegis of Knight holds; Gift takes effect; Knight is 3/3 Aegis; Bolt takes effect; The Aegis of Knight holds",
        TestDisplayName = "Aegis, given again")]
    [InlineData("; hand Bolt, Bolt | Bear with Plate", "Ann plays Bolt Bear; Ann plays Bolt Bear",
        "The Aegis of Bear holds; Bolt deals 2 damage to Bear; Bear 2/2 of 4", TestDisplayName = "Aegis of a weapon")]
    public void Keywords_GoTogether(string sides, string deeds, string expected) => play(sides, deeds, expected);

    /// <summary>
    /// What happens here depends on which ability comes first. With Bomb before Mourner, Storm
    /// leaves Mourner 1 health, and Bomb's 2 damage kills it before it can grow; with Mourner
    /// first, it grows to 2/2 of 4 and dies of the same damage afterwards. Bear is 5/5 with Captain
    /// and Courage; Storm leaves it 3 health, and without Captain it is 4/3 of 4. Furnace counts
    /// Ann's turns 1, 3 and 5, so it acts on turn 5 and not on 7. Phoenix and Spark would go round
    /// for ever, so the match has to notice that and say so.
    /// </summary>
    [Theory]
    [InlineData("Bomb, Mourner; hand Storm | ", "Ann plays Storm; Ann chooses Mourner",
        "Bomb dies; Bomb deals 2 damage to Mourner; Mourner dies; never Mourner is; Ben: 25")]
    [InlineData("Mourner, Bomb; hand Storm | ", "Ann plays Storm; Ann chooses Mourner",
        "Mourner is 2/2 of 4; Bomb deals 2 damage to Mourner; Mourner dies")]
    [InlineData("Bomb | Bomb; hand Plague", "Ann attacks Bomb; Ben blocks Bomb Bomb; Ann chooses Ben; Ben chooses Ann",
        "Bomb deals 2 damage to Ben; Bomb deals 2 damage to Ann")]
    [InlineData("Bomb with Salt; hand Bolt | ", "Ann plays Bolt Bomb; Ann chooses Ben",
        "Bomb dies; Bomb deals 2 damage to Ben; Ann gains 2 health by Bomb")]
    [InlineData("Captain, Bear; hand Storm, Courage | ", "Ann plays Courage Bear; Ann plays Storm",
        "Bear is 5/5; Captain dies; Bear is 4/3 of 4")]
    [InlineData("Shepherd; hand Oracle | ", "Ann plays Oracle", "Give it +1/+1; Oracle is 2/2; When played: Draw a card; Ann draws")]
    [InlineData("Colossus | Bear, Ghost", "Ann attacks Colossus; Ben blocks Colossus Bear",
        "Colossus attacks Ben; Ghost dies; Bear blocks Colossus; Bear dies")]
    [InlineData("Scout | ", "Ann attacks Scout", "Scout deals 1 damage to Ben; Ann draws Stone")]
    [InlineData("Phoenix, Ghost; hand Bolt | ", "Ann plays Bolt Ghost",
        "Ann gets Spark; Spark dies; The abilities set each other off without end")]
    [InlineData(
        "; hand Trader; market Bear, Ox | ", "Ann plays Trader; Ann chooses Ox", "When played; Ann draws Ox from the market; Ann: 25 health, 4 power, 1 cards")]
    [InlineData("; hand Raise; void Oracle, Grudge | ", "Ann plays Raise; Ann chooses Oracle",
        "Oracle comes into play from Ann's void; When played; Ann draws")]
    [InlineData("; hand Dig; deck Bear, Bear | ", "Ann plays Dig; Ann chooses Bear",
        "Bear goes from Ann's deck to the void; Bear goes from Ann's deck to the void; Bear returns from the void to Ann's hand")]
    [InlineData("; hand Undo, Bear | Frog", "Ann plays Undo Frog", "Frog is gone; Ben: 25 health, 4 power, 0 cards")]
    [InlineData("Bear; hand Wheel | ", "Ann plays Wheel Bear", "Wheel takes effect; Bear is 2/2")]
    [InlineData("Tally; hand Bolt, Bolt, Bolt, Bolt | ", "Ann plays Bolt Ben; Ann plays Bolt Ben; Ann plays Bolt Ben; Ann plays Bolt Ben",
        "Bolt takes effect; Bolt takes effect; Every third spell you play; Ann gains 5 health; never Ann gains")]
    [InlineData("Furnace | ", "Ann passes; Ben passes; Ann passes; Ben passes; Ann passes; Ben passes",
        "never gains; Turn 5; Every third turn of yours; Ann gains 5 health; never gains; Turn 7")]
    [InlineData("Furnace | Furnace", "", "Furnace 1/1")]
    public void Abilities_HappenOneAfterTheOther(string sides, string deeds, string expected) => play(sides, deeds, expected);

    /// <summary>
    /// Answers take effect last to first: Gift answers Bolt, so Bear already has Aegis when Bolt
    /// takes effect. A spell whose target is gone still does the rest, as Sip deals nothing but
    /// gives 2 health. When Undo takes a blocker away, Ox stays blocked and deals nothing to Ben,
    /// while Rhino, with Overwhelm, deals him all 5. Hush takes away what Gift gave but not what
    /// Sword gives, so Bear goes from 5/4 to 4/3. Courage ends with the turn: Bear, 4/4 less Bolt's
    /// 2 damage, is then a living 2/2 and not dead.
    /// </summary>
    [Theory]
    [InlineData("; hand Bolt | Bear; hand Gift", "Ann plays Bolt Bear; Ben plays Gift Bear",
        "Gift takes effect; Bear is 3/3 Aegis; Bolt takes effect; The Aegis of Bear holds")]
    [InlineData("; hand Sip | Bear; hand Undo", "Ann plays Sip Bear; Ben plays Undo Bear",
        "Sip takes effect; never deals; Ann gains 2 health")]
    [InlineData("Apprentice; hand Bolt | ; hand Snuff", "Ann plays Bolt Ben; Ben plays Snuff Apprentice",
        "Apprentice is 3/1; Ben plays Snuff; Apprentice dies; Bolt takes effect")]
    [InlineData("; hand Bolt, Courage | Bear; hand Bolt, Undo", "Ann plays Bolt Bear; Ben plays Undo Bear",
        "Undo takes effect; Bolt takes effect")]
    [InlineData("Scholar; hand Bolt; power 1 | Ox", "Ann plays Bolt Ox", "Bolt deals 3 damage to Ox")]
    [InlineData("Ferryman; hand Riddle | ", "Ann plays Riddle", "Ann gains 2 health")]
    [InlineData("; hand Duo | ", "Ann plays Duo Ben Ben", "Duo deals 1 damage to Ben; Duo deals 1 damage to Ben")]
    [InlineData("Bear; hand Duel | Bear; hand Undo", "Ann plays Duel Bear Bear; Ben plays Undo Bear", "Duel takes effect; never deals")]
    [InlineData("| ; hand Bolt, Bolt", "Ann passes; Ben plays Bolt Ann; Ben plays Bolt Ann",
        "Bolt deals 2 damage to Ann; Bolt deals 2 damage to Ann; Turn 2")]
    [InlineData("Bear; hand Courage | Ox; hand Bolt", "Ann attacks Bear; Ben blocks Bear Ox; Ann plays Courage Bear; Ben passes; Ben plays Bolt Bear",
        "Bear is 4/4; Bolt deals 2 damage to Bear; Bear deals 4 damage to Ox; Ox deals 4 damage to Bear; Bear dies; Ox dies")]
    [InlineData("Bear; hand Courage, Bolt | ", "Ann plays Courage Bear; Ann plays Bolt Bear; Ann passes",
        "Bear is 4/4; Bear is 2/2; Turn 2")]
    [InlineData("Bear with Sword; hand Gift, Hush | ", "Ann plays Gift Bear; Ann plays Hush Bear",
        "Bear is 5/4 Aegis; Bear is silenced; Bear 4/3, Sword on Bear")]
    [InlineData("Ox with Sword | ; hand Pond", "Ann attacks Ox; Ben plays Pond Ox",
        "Ox is out of the fight; Ox becomes Frog; Sword goes to Ann's void; never deals; Ann: 25 health, 4 power, 0 cards; Frog 1/1; Ben: 25 health")]
    [InlineData("Ox | Bear; hand Undo", "Ann attacks Ox; Ben blocks Ox Bear; Ben plays Undo Bear",
        "Bear returns to Ben's hand; never deals; Ben: 25 health")]
    [InlineData("Rhino | Bear; hand Undo", "Ann attacks Rhino; Ben blocks Rhino Bear; Ben plays Undo Bear",
        "Bear returns to Ben's hand; Rhino deals 5 damage to Ben")]
    [InlineData("; hand Net | Ox", "Ann plays Net Ox; Ann passes; Ben passes; Ann passes; Ben attacks Ox",
        "Ox is stunned; never attacks; Turn 4; Ox attacks Ann")]
    [InlineData("Bear; hand Wake | Ox", "Ann attacks Bear; Ann plays Wake; Ann passes; Ben attacks Ox; Ann blocks Ox Bear",
        "Bear is 3/3; Turn 2; Bear blocks Ox; Bear deals 2 damage")]
    [InlineData("; hand Whisper | ; hand Bear", "Ann plays Whisper", "Ben discards Bear; Ben: 25 health, 4 power, 0 cards")]
    [InlineData("; hand Hush, Bolt, Bolt, Bolt | Scholar", "Ann plays Hush Scholar; Ann plays Bolt Scholar", "Scholar is silenced; Scholar dies")]
    [InlineData("Scholar; hand Hush, Undo | ", "Ann plays Hush Scholar; Ann plays Undo Scholar", "Scholar is silenced; Scholar returns")]
    public void Spells_CanBeAnswered(string sides, string deeds, string expected) => play(sides, deeds, expected);

    /// <summary>
    /// The sums matter here. Cannon gives 2 armor, so Ox's 4 damage take that and 2 health, which
    /// leaves 23, and the weapon breaks with the last armor; with 2 more from Smith, armor takes
    /// all 4. Twelve can be in play on a side, sites included: ten Bears, Kiln and Ghost are full,
    /// so Ghost makes room for Ox, and eleven Bears leave room for one Frog of three. A hand of
    /// twelve is cut to ten before turn 2. Rhino's 4 and Bear's 2 break Kiln, which has 5, and the
    /// 1 left over doesn't reach Ben.
    /// </summary>
    [Theory]
    [InlineData("; hand Cannon | Ox", "Ann plays Cannon; Ann fights Ox",
        "Ann has 2 armor; Ann deals 3 damage to Ox; Ox deals 4 damage to Ann; Ann has 0 armor; Cannon breaks; Ann: 23 health")]
    [InlineData("; hand Smith, Cannon | Ox", "Ann plays Smith; Ann plays Cannon; Ann fights Ox",
        "Ann has 2 armor; Ann has 4 armor; Ox deals 4 damage to Ann; Ann has 0 armor; Cannon breaks; Ann: 25 health")]
    [InlineData(
        "Ox; hand Break | ; hand Frailty", "Ann passes; Ben plays Frailty Ox; Ben passes; Ann plays Break Frailty", "Ox is 2/2; Frailty breaks; Ox is 4/4")]
    [InlineData("; hand Cannon | ", "Ann plays Cannon; Ann fights Ben", "Ann deals 3 damage to Ben; never Ben deals")]
    [InlineData("; hand Cannon | Scout", "Ann plays Cannon; Ann fights Scout", "Scout deals 1 damage to Ann; Scout dies; Ben draws")]
    [InlineData("; hand Cannon, Crossbow | ", "Ann plays Cannon; Ann plays Crossbow", "Cannon goes to Ann's void; Ann has 3 armor")]
    [InlineData("; hand Break | Bear with Sword; hand Lamp", "Ann plays Break Sword", "Sword breaks; Bear is 2/2")]
    [InlineData(
        "; hand Kiln; void Bear | Ox",
        "Ann plays Kiln; Ann chooses Kindle; Ann passes; Ben passes; Ann chooses Raid; Ann chooses Bear; Ann passes; Ben passes; Ann chooses Eruption",
        "Ann gets Frog; Turn 3; Bear returns; Ann draws; Turn 5; Kiln deals 3 damage to Ben; Kiln deals 3 damage to Ox; Ann draws; Kiln 5")]
    [InlineData("; hand Kiln | ", "Ann plays Kiln; Ann chooses Kindle; Ann passes; Ben passes; Ann passes",
        "Ann gets Frog; Turn 3; never Kiln:; Ann draws")]
    [InlineData("Rhino, Bear | Kiln, Ghost", "Ann attacks Rhino Bear; Ann chooses Kiln; Ben blocks Rhino Ghost",
        "Rhino deals 4 damage to Kiln; Bear deals 2 damage to Kiln; Kiln breaks; Ben: 25 health")]
    [InlineData("Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Kiln, Ghost; hand Ox | ", "Ann plays Ox; Ann chooses Ghost",
        "Ghost dies; never dies")]
    [InlineData("Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear; hand Muster | ", "Ann plays Muster",
        "Ann gets Frog; never Ann gets Frog")]
    [InlineData("; hand Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Bear, Ox, Ox | ", "Ann passes; Ann discards Ox Ox",
        "Ann discards Ox; Ann discards Ox; Turn 2; 10 cards")]
    [InlineData("; deck nothing | ", "Ann passes; Ben passes", "Ben wins: Ann has no card left to draw")]
    [InlineData("; hand Bargain; health 3 | ", "Ann plays Bargain", "Ben wins: Ann has no health left")]
    [InlineData("Healer, Lamp | ", "", "Ann gains 2 health; Ann gains 1 health; Ann: 28 health")]
    [InlineData("; health 0 | health 0", "", "It is a draw")]
    public void TheBoard_HasItsLimits(string sides, string deeds, string expected) => play(sides, deeds, expected);

    /// <summary>
    /// A row gives the sides, the deeds that lead up to a point, and one or more deeds that must be
    /// refused there. Against two Bullies, Ben has two units that can block, so blocking one Bully
    /// alone is refused, and so is passing. Berserker can't be left behind when Bear attacks. Wall
    /// has 0 attack and Bear has just been played, so neither can attack. With 1 power, Bear uses
    /// it up, and Gate, being Dormant, doesn't pay for Ox in the same turn. Scholar lowers the cost
    /// of Riddle but not its need for influence, which Ferryman lifts in a row above.
    /// </summary>
    [Theory]
    [InlineData("Bully, Bully | Ox, Bear", "Ann attacks Bully Bully", "Ben blocks Bully Ox", "Ben passes")]
    [InlineData("Berserker, Bear | ", "", "Ann attacks Bear")]
    [InlineData("Guard | Ox; hand Hush", "Ann attacks Guard; Ann passes; Ben plays Hush Guard; Ben attacks Ox", "Ann blocks Ox Guard")]
    [InlineData("; hand Net | Ox", "Ann plays Net Ox; Ann passes", "Ben attacks Ox")]
    [InlineData("Hawk | Bear", "Ann attacks Hawk", "Ben blocks Hawk Bear")]
    [InlineData("Ghost | Hawk", "Ann attacks Ghost", "Ben blocks Ghost Hawk")]
    [InlineData("Wall; hand Bear | ", "Ann plays Bear", "Ann attacks Wall", "Ann attacks Bear")]
    [InlineData("Hunter | Bear, Bear", "Ann fights Bear Hunter; Ann passes; Ben passes", "Ann fights Bear Hunter")]
    [InlineData("Sentinel | Ox, Ox", "Ann attacks Sentinel", "Ann fights Ox Sentinel")]
    [InlineData("; hand Cannon | Bear", "Ann plays Cannon", "Ann fights Ben")]
    [InlineData("Bear; hand Frailty, Snuff, Sword | ", "", "Ann plays Frailty Bear", "Ann plays Snuff Bear", "Ann plays Sword Ben")]
    [InlineData("; hand Duel, Sword, Raise, Whisper | Bear", "",
        "Ann plays Duel", "Ann plays Sword Bear", "Ann plays Raise", "Ann plays Whisper")]
    [InlineData("; hand Bear, Ox; power 1 | ", "Ann plays Bear", "Ann plays Ox")]
    [InlineData("Scholar; hand Riddle | ", "", "Ann plays Riddle")]
    [InlineData("; hand Stone, Stone | ", "Ann plays Stone", "Ann plays Stone")]
    [InlineData("; hand Gate, Bear, Ox; power 1 | ", "Ann plays Gate; Ann plays Bear", "Ann plays Ox")]
    [InlineData("Ox; hand Bolt | ; hand Pond", "Ann plays Bolt Ben; Ben plays Pond Ox", "Ann attacks Frog")]
    public void WhatIsNotAllowed_CannotBeDone(string sides, string deeds, params string[] refused)
    {
        // Each refused deed gets a match of its own, with the row's deeds played again, since
        // TryDo can change a match even when it returns false: it passes decisions while it looks
        // for a place for the deed. In a shared match the second refused deed could start from
        // another point than the one the row leads to, and be refused for another reason. This way
        // the order of the refused deeds makes no difference either. The first one that is allowed
        // fails the row, and those after it are not tried.
        foreach (var deed in refused)
        {
            // Begin and not Do, because Do would go on to the next main phase. After "Ann attacks
            // Hawk" it would pass Ben's block, and "Ben blocks Hawk Bear" would be refused for
            // coming too late, whether Flying works or not. Begin leaves the match at the first
            // decision after the last deed, which is the one in question or one that TryDo can
            // pass to get there. The deeds themselves must be possible, or Begin fails the row
            // with its own message. With no deeds, the match stays at the first decision it asks
            // for.
            var match = new PlayedMatch(cards, sides).Begin(deeds);
            // TryDo returns false for several reasons: the decision doesn't allow the answer, a
            // name isn't among what is offered, a main phase comes before the player is asked, or
            // the match is over. A row therefore proves its rule just when nothing else stands in
            // the way, so in a new one the names must be real cards of the set, and the power, the
            // turn and the targets must fit. If the deed is allowed, it has already been done by
            // the time the message is made, so the story shown includes what came of it.
            Assert.False(match.TryDo(deed), $"\"{deed}\" was allowed.\n\n{match.Story}");
        }
    }

    /// <summary>
    /// The order of the three steps matters. The constructor begins on Ann's turn with the sides as
    /// given. Do plays the deeds, failing at one that can't be done, and then passes until a main
    /// phase, a choice that can't be passed or the end of the match, so that fights and spells
    /// under way are settled. Expect reads the story after that and also checks the clients against
    /// the match. In the row of Leech nobody says that Ben passes: Do does it for him, the 2 damage
    /// are dealt, and Ann goes from 25 to 27.
    /// </summary>
    private static void play(string sides, string deeds, string expected) => new PlayedMatch(cards, sides).Do(deeds).Expect(expected);
}
