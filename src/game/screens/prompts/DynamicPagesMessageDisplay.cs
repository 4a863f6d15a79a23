/*
 * Listens to the session for DynamicPages while the component lives, and shows the first
 * maintenance entry in an OK prompt.
 */
using vantrel.prompts.messages;

namespace vantrel.prompts;

/// <summary>Warns players of maintenance.</summary>
public sealed class DynamicPagesMessageDisplay : Component
{
    public const string NOTIFICATIONBODYKEY = "NotificationBody";

    protected override void OnStarted() => SessionProvider.Find().AddListener<DynamicPages>(show);

    protected override void OnDestroyed()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<DynamicPages>(show);
        }
    }

    private static void show(DynamicPages pages)
    {
        // Shows nothing if the list is empty, the label is missing, or its text exists neither in
        // the current language nor in English.
        if (pages.Maintenance is [var first, ..] && first.Labels.GetValueOrDefault(NOTIFICATIONBODYKEY)?.Find(TextLocalization.CurrentLocale) is { } text)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(text), VantrelPromptDisplayData.UntilRead));
        }
    }
}
