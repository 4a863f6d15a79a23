namespace vrk.core.notifications;

/// <summary>Something that the server wants the player to see once.</summary>
public sealed class GameNotification(Guid id, string title, string text, NotificationType behaviorType)
{
    public Guid ID => id;

    public string Title => title;

    public string Text => text;

    public NotificationType BehaviorType => behaviorType;

    public bool Consumed { get; private set; }

    public bool Activated { get; private set; }

    /// <summary>The player has seen it. Tells so once, by a <see cref="ConsumeEvent"/>.</summary>
    public void Consume()
    {
        if (!Consumed)
        {
            Consumed = true;
            this.DispatchEvent(new ConsumeEvent());
        }
    }

    /// <summary>The player wants to see what it is about. Tells so once, by an <see cref="ActivateEvent"/>.</summary>
    public void Activate()
    {
        if (!Activated)
        {
            Activated = true;
            this.DispatchEvent(new ActivateEvent());
        }
    }

    public sealed class ConsumeEvent : VRKEvent;

    public sealed class ActivateEvent : VRKEvent;
}
