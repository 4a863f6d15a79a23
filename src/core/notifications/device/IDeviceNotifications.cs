namespace vrk.core.notifications.device;

/// <summary>What a device can do to tell its owner something while the game is closed.</summary>
public interface IDeviceNotifications
{
    /// <summary>The device has a name under which servers reach it.</summary>
    event Action<string> Registered;

    /// <summary>The owner has opened a notification.</summary>
    event Action<int> Opened;

    /// <summary>Whether it shows any at all.</summary>
    bool Enabled { get; }

    /// <param name="local">Whether it shows those of the game.</param>
    /// <param name="push">Whether it shows those that servers send.</param>
    void Allow(bool local, bool push);

    /// <returns>Whether it can be used.</returns>
    bool Initialize();

    void Schedule(int id, DateTimeOffset time, string title, string body);

    void Cancel(int id);

    void CancelAll();
}

/// <summary>Computers show nothing while no part of the game runs.</summary>
public sealed class NoDeviceNotifications : IDeviceNotifications
{
    event Action<string> IDeviceNotifications.Registered
    {
        add { }
        remove { }
    }

    event Action<int> IDeviceNotifications.Opened
    {
        add { }
        remove { }
    }

    public bool Enabled => false;

    public void Allow(bool local, bool push)
    {
    }

    public bool Initialize() => true;

    public void Schedule(int id, DateTimeOffset time, string title, string body)
    {
    }

    public void Cancel(int id)
    {
    }

    public void CancelAll()
    {
    }
}

/// <summary>Tells the game server how to reach the device.</summary>
[VrkJsonMessage]
public sealed class RegisterDeviceForPushNotifications(string deviceID)
{
    [JsonName("deviceType")]
    public string DeviceType => "GCM";

    [JsonName("deviceID")]
    public string DeviceID => deviceID;

    /// <summary>Does nothing for a device without a name, or while nobody is signed in.</summary>
    public static void Send(SessionProvider session, string deviceID)
    {
        if (session.Initialized && deviceID.Length > 0)
        {
            session.Write(new RegisterDeviceForPushNotifications(deviceID));
        }
    }
}
