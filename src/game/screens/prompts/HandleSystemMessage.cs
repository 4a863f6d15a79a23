using System.Collections;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts.messages;
using vrk.core.notifications;

namespace vantrel.prompts;

/// <summary>Shows the player what the server has to say.</summary>
public sealed class HandleSystemMessage : Component
{
    /// <summary>What waits with the server, and will be shown or is already.</summary>
    private readonly HashSet<NotificationID> known = [];

    private ulong waitingVersion;

    protected override void OnStarted()
    {
        var session = SessionProvider.Find();
        session.AddListener<SystemMessage>(show);
        session.AddListener<SystemMessageULB>(show);
        session.AddListener<NonPlaymatSystemMessage>(showLater);
    }

    protected override void OnDestroyed()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<SystemMessage>(show);
            session.RemoveListener<SystemMessageULB>(show);
            session.RemoveListener<NonPlaymatSystemMessage>(showLater);
        }
    }

    /// <summary>What was to be said while the player was away waits for them, and so does what they haven't read when they go.</summary>
    protected override void OnFrame()
    {
        if (!Finder.TryFind(out Notifications? notifications) || !notifications.Initialized || notifications.Version == waitingVersion)
        {
            return;
        }

        foreach (var notification in notifications.All.ToArray())
        {
            if (notification.Payload is NonPlaymatSystemMessage message && known.Add(notification.NotificationID))
            {
                StartTask(showAfterMatch(message));
            }
        }

        waitingVersion = notifications.Version;
    }

    private static void show(SystemMessage message) => CommandUtil.Execute(show(message.Message));

    private static void show(SystemMessageULB message) => CommandUtil.Execute(show(message.Text));

    /// <summary>Ends when the player has read it.</summary>
    private static Command show(LocalizableText? text)
    {
        if (text is null)
        {
            return new Noop();
        }

        if (Prefs.Instance.IgnoreSystemMessages.Get().Get())
        {
            Log.Info($"Ignoring SystemMessage with message: {text}");
            return new Noop();
        }

        return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(text.ID), VantrelPromptDisplayData.UntilRead);
    }

    /// <summary>What comes in a notification also waits there.</summary>
    private void showLater(NonPlaymatSystemMessage message)
    {
        if (message.Notification is null)
        {
            StartTask(showAfterMatch(message));
        }
    }

    /// <summary>The screen for signing in and the curtain behind a match go again at once, and so would the message.</summary>
    private static IEnumerator showAfterMatch(NonPlaymatSystemMessage message)
    {
        while (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Login or VtrScenes.DynamicContentScene or VtrScenes.Playmat or VtrScenes.Curtain
            || (Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning))
        {
            yield return null;
        }

        yield return show(message.Message);

        if (Notifications.Find() is { Initialized: true } notifications)
        {
            notifications.Acknowledge(message);
        }
    }
}
