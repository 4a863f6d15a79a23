using System.Text;

namespace vrk.platform;

public static class PlatformUtil
{
    /// <summary>The token that the program was started with, as the Base64 of its JSON; null if there is none that can be read.</summary>
    public static PlatformToken? GetPlatformTokenFromCommandLine()
    {
        if (Engine.Current.Host.Options.GetValueOrDefault("token") is not { Length: > 0 } encoded)
        {
            return null;
        }

        try
        {
            return JsonHelper.Deserialize<PlatformToken>(Encoding.UTF8.GetString(Convert.FromBase64String(encoded)));
        }
        catch (Exception unreadable)
        {
            Log.Exception(unreadable);
            return null;
        }
    }
}
