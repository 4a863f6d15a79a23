/*
 * Puts a server message with text into a context object of a fixed name, and takes it out once its
 * reading time is over. A task of its own watches the clock, and the command waits for that task
 * only if the message blocks. A message without text does nothing.
 */
using System.Collections;
using vantrel.context;
using vantrel.localization;
using vantrel.match.messages;
using vrk.core.match.commands;

namespace vantrel.match.hud;

/// <summary>Shows what the server says, in place of what the player is asked. Something newer replaces it.</summary>
[method: MessageCommandConstructor]
public sealed class PromptMessageCommand(PromptMessage message) : Command
{
    private const string ContextName = nameof(PromptMessageCommand);

    protected override IEnumerator execute()
    {
        if (message.Message is { DisplayText: { Length: > 0 } text })
        {
            var display = new BasicPromptDisplay(text);
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
            ContextObjectUtil.CreateContextObject(ContextName).Add(display);
            var showing = CommandUtil.Execute(show(display, ReadingTime.Of(text)));

            if (message.Blocking)
            {
                yield return showing;
            }
        }
    }

    private static IEnumerator show(BasicPromptDisplay display, float time)
    {
        // The name is shared by all these messages, so the loop ends once another display holds
        // it; otherwise the older message's clock would remove the newer one.
        for (var end = Time.Now + time; isShown(display);)
        {
            if (Time.Now >= end)
            {
                ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
            }

            yield return null;
        }
    }

    private static bool isShown(BasicPromptDisplay display) => ContextObjectUtil.GetContextObjectByComponent<PromptDisplay>(ContextName) == display;
}
