/*
 * Compares the order in which both clients hear of events with a short notation. A PlayedMatch is
 * made from a small card set and a position, deeds written as text are carried out in it, and its
 * Clients then hold what they were told. The largest test searches this for the expected parts,
 * one after the other. The rest look at single things: the last blow, the order of waiting spells,
 * and spells whose target has gone. Cases share nothing but the cards.
 */
using vantrel.server.cards;

namespace vantrel.server.tests.matches.live;

/// <summary>
/// In which sequences clients hear of things, since that decides how these are shown. That nothing is missing and nothing hidden is
/// told is checked with the rules.
/// </summary>
public sealed class TellingTests
{
    /// <summary>
    /// One card to a line: its name, its kind with strength and health, and then what it can do.
    /// The cases below call the cards by these names.
    /// </summary>
    private static readonly CardSet cards = PlayedMatch.CardsFrom("""
        Stone | basic power
        Bear | common unit 2/2, Beast
        Leech | common unit 2/2 | Lifesteal
        Hunter | common unit 3/3 | Killer
        Bomb | common unit 1/1 | When it dies: Deal 2 damage to any target.
        Sword | common weapon +2/+1
        Bolt | common fast spell | Deal 2 damage to any target.
        Undo | common fast spell | Return a unit to its owner's hand.
        Pond | common fast spell | Turn an enemy unit into a 1/1 Frog.
        Muster | common spell | Play a 1/1 Frog.
        Whisper | common spell | Your opponent discards a random card.
        Frog | token unit 1/1
        """);

    /// <summary>
    /// A case gives Ann's side before the bar and Ben's after it, then the deeds, then what Ann and
    /// Ben must hear. The two differ where a card is hidden from one of them: when Ann plays Bear,
    /// her client moves a card it has, while Ben's has it materialize. With Whisper it is the other
    /// way round, since the card comes from Ben's hand.
    /// </summary>
    [Theory]
    [InlineData("; hand Bear | ", "Ann plays Bear", "Play > ComeIntoPlay > VantrelMove > EntityMoved", "Play > ComeIntoPlay > VantrelMove > MaterializeEntity")]
    [InlineData("; hand Stone | ", "Ann plays Stone", "PlayMana > VantrelMove > EntityMoved", "PlayMana > VantrelMove > MaterializeEntity")]
    [InlineData("; hand Bolt | ", "Ann plays Bolt Ben",
        "Play > VantrelMove > EntityMoved; VantrelPushStackDisplay; ResolutionSequence > VantrelRemoveStackDisplay Damage > DamageEffect AttributeModified VantrelMove > EntityMoved",
        "Play > VantrelMove > MaterializeEntity; VantrelPushStackDisplay; ResolutionSequence >")]
    [InlineData("; hand Muster | ", "Ann plays Muster",
        "CreateArchetype > EntityAdded EntityIntroduced CreateEffect ComeIntoPlay > VantrelMove > EntityMoved",
        "CreateArchetype > EntityAdded EntityIntroduced CreateEffect ComeIntoPlay > VantrelMove > EntityMoved")]
    [InlineData("; hand Whisper | ; hand Bear", "Ann plays Whisper", "Discard > VantrelMove > MaterializeEntity", "Discard > VantrelMove > EntityMoved")]
    [InlineData("; hand Undo | Bear with Sword", "Ann plays Undo Bear",
        "ResolutionSequence >; VantrelMove > EntityMoved AttributeModified VantrelMove > DematerializeEntity",
        "VantrelMove > EntityMoved AttributeModified VantrelMove > EntityMoved")]
    [InlineData("; hand Pond, Bolt | Bear", "Ann plays Pond Bear; Ann plays Bolt Frog",
        "TransformInto > EntityIntroduced; DeathWrapper > Death > RemoveFromPlay > VantrelMove > EntityMoved; EntityDestroyed",
        "TransformInto > EntityIntroduced")]
    [InlineData("Leech | Bear", "Ann attacks Leech; Ben blocks Leech Bear",
        "AttackEffect; ChangePhase >; ParallelSequence > DefendEffect; FightPhase > FightSequence > Damage > DamageEffect AttributeModified AttributeModified "
            +
            "LifestealSequence > LifeStealEffect AttributeModified Damage > DamageEffect; ClearAttackEffect ClearDefendEffect; DeathWrapper > Death >",
        "AttackEffect; DefendEffect; FightPhase >")]
    [InlineData(
        "Hunter | Bear", "Ann fights Bear Hunter", "AttackEffect DefendEffect; FightPhase > FightSequence > Damage >; ClearAttackEffect ClearDefendEffect",
        "AttackEffect DefendEffect")]
    [InlineData("Bomb | ; hand Bolt", "Ann passes; Ben plays Bolt Bomb; Ann chooses Ben",
        "DeathWrapper >; GenericEffectSequence > TriggerInitiatedEffect; GenericEffectSequence > PlaymatEffects Damage > DamageEffect",
        "GenericEffectSequence > TriggerInitiatedEffect")]
    public void WhatHappens_IsToldInItsSequence(string sides, string deeds, string toAnn, string toBen)
    {
        var match = new PlayedMatch(cards, sides).Do(deeds);

        // Index counts from 0, which is the seat: toAnn goes with client 0 and toBen with client
        // 1.
        foreach (var (seat, expected) in new[] { toAnn, toBen }.Index())
        {
            var told = string.Join(' ', match.Clients[seat].Told);
            var from = 0;

            // Anything may be told between two parts, but within a part the text has to be exactly
            // so. A part that ends with > leaves open what comes inside.
            foreach (var part in expected.Split("; "))
            {
                var found = told.IndexOf(part, from, StringComparison.Ordinal);
                // A part that was told too early isn't found from here on either, and that is how
                // a wrong order shows.
                Assert.True(found >= 0, $"\"{part}\" isn't told to player {seat + 1}, at least not there: {told[from..]}");
                // Goes on behind what was found, so that nothing counts for two parts.
                from = found + part.Length;
            }
        }
    }

    /// <summary>
    /// Bear strikes for 2. With 2 health Ben is beaten, and the attack isn't cleared. With 3 he has
    /// 1 left, the match goes on and both clients hear that the attack is over.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void WhoStrikesTheLastBlow_IsShownAttackingToTheEnd(int health, bool goesOn)
    {
        var match = new PlayedMatch(cards, $"Bear | ; health {health}").Do("Ann attacks Bear");
        Assert.All(match.Clients, client => Assert.Equal(goesOn, client.Told.Contains("ClearAttackEffect")));
    }

    /// <summary>Clients put the newest in front.</summary>
    [Fact]
    public void SpellsThatWait_AreDescribedFromTheOldest() =>
        Assert.Equal(
            ["Bolt", "Undo"],
            new PlayedMatch(cards, "Bear; hand Bolt, Bolt | ; hand Undo").Begin("Ann plays Bolt Ben; Ben plays Undo Bear").DescribedStack);

    /// <summary>
    /// Undo takes Bear away before Ann's spell gets to it. Bolt on Ann leaves Bear where it is, so
    /// her spell still finds its target.
    /// </summary>
    [Theory]
    [InlineData("Ben plays Undo Bear", true)]
    [InlineData("Ben plays Bolt Ann", false)]
    public void SpellWhoseTargetIsGone_ComesToNothing(string answer, bool isMissed)
    {
        var match = new PlayedMatch(cards, "; hand Bolt | Bear; hand Undo, Bolt").Do($"Ann plays Bolt Bear; {answer}");
        // The newest spell takes effect first, so the first entry is Ben's answer, which has its
        // target in both cases, and the second is Ann's Bolt.
        Assert.Equal([false, isMissed], match.Clients[0].Fizzled);
    }
}
