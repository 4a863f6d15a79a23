namespace vrk.core.device;

/// <summary>Tells this installation of the game from all others, for as long as the player's preferences are kept.</summary>
public static class DeviceUniqueIdentifier
{
    private const string key = "DeviceID";

    public static string ID
    {
        get
        {
            var preferences = Engine.Current.Preferences;

            if (preferences.GetString(key) is { Length: > 0 } known)
            {
                return known;
            }

            var made = Guid.NewGuid().ToString();
            preferences.SetString(key, made);
            preferences.RequestFlush();
            return made;
        }
    }
}
