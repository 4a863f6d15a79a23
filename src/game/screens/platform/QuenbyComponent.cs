namespace vantrel.platform;

/// <summary>What only another edition of the game needs. Here it goes at once, so that both can share their scenes.</summary>
public abstract class QuenbyComponent : Component
{
    protected override void OnCreated() => this.Destroy();
}

public sealed class QuenbyAdjustForKeyboard : QuenbyComponent;

public sealed class QuenbyRestoreScreenSettings : QuenbyComponent;

public sealed class QuenbyHandleDisplaySettings : QuenbyComponent;
