/*
 * Turns JSON for several effect messages into an EffectPlayed, then checks the type that the inner
 * effect became and the text of the command made from it. A null command in the cases means that
 * no such text may come out.
 */
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.startup;

namespace vantrel.match.tests.flow;

public sealed class EffectMessageTests
{
    private const string card = "00000001-0000-4000-8000-000000000000";

    /// <summary>Of most there is nothing to be seen, but the log must not complain of them.</summary>
    [Theory]
    [InlineData("VantrelEffect", $$"""{"source": "{{card}}", "target": "{{card}}", "effect": "burn"}""", null)]
    [InlineData(
        "GameEffectMessage", $$"""{"sourceID": "{{card}}", "targets": ["{{card}}"], "msg": {"name": "WarcryEffect", "value": {"amount": 1} } }""", null)]
    [InlineData("ResolutionEffect", $$"""{"stackID": "{{card}}"}""", null)]
    [InlineData("PresentationEffect", $$"""{"entityID": "{{card}}", "waitForClick": true}""", "PresentCard: " + card)]
    public void Effect_IsUnderstood(string name, string effect, string? command)
    {
        using var game = new HeadlessGame();
        ReflectionTypeInitializer.Initialize();
        // With two dollar signs a doubled brace opens or closes a hole, so the closing braces of
        // the JSON must be kept apart by spaces.
        var message = (EffectPlayed)JSON.Deserialize(
            $$"""{"name": "EffectPlayed", "value": {"gameID": "{{card}}", "effectMessage": {"name": "{{name}}", "value": {{effect}} } } }""")!;

        Assert.Equal(name, message.EffectMessage?.GetType().Name);
        Assert.Equal(command, MessageCommands.Create(message)?.ToString());
    }
}
