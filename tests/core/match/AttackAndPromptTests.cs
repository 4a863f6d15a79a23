/*
 * Reads attack information and target prompts from JSON, checking which parts may be missing and
 * which faults are reported.
 */
using vrk.core.match;

namespace vrk.core.tests.match;

public sealed class AttackAndPromptTests
{
    private const string id = "0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9";

    [Fact]
    public void Attack_NeedsOnlyItsEntity()
    {
        var attack = JSON.Deserialize<CakeAttackInfo>($$"""{"damageAmount": 3, "entityID": "{{id}}", "weaknessTriggered": true}""")!;

        // The text says nothing of resistance, which therefore stays false.
        Assert.Equal((id, 3, true, false), (attack.EntityID!.ToString(), attack.DamageAmount, attack.WeaknessTriggered, attack.ResistanceTrigger));
    }

    /// <summary>
    /// Without an entity the reading fails. The second text lacks the entity as well, but the
    /// unknown property is reported first.
    /// </summary>
    [Theory]
    [InlineData("""{"damageAmount": 3}""", "Failed to parse CakeAttackInfo")]
    [InlineData("""{"damage": 3}""", "CakeAttackInfo has no property damage")]
    public void Attack_IsReadStrictly(string text, string message) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => JSON.Deserialize<CakeAttackInfo>(text)).Message);

    [Theory]
    [InlineData("\"ask\"", "ask", 0)]
    [InlineData("null", null, 0)]
    [InlineData("""{"id": "ask", "textVars": {"numberMap": {"[n]": 2}}}""", "ask", 2)]
    public void Prompt_MayBeItsKeyAlone(string text, string? key, int number)
    {
        var prompt = JSON.Deserialize<TargetPrompt>(text)!;

        // Even a JSON null must give a prompt, one without a key; reading ID from a null reference
        // would throw here. The missing number counts as 0.
        Assert.Equal((key, number), (prompt.ID, prompt.PromptVariables?.numberMap?["[n]"] ?? 0));
    }
}
