namespace vrk.platform;

/// <summary>Asks for the token of a player who has signed in to the platform's games service.</summary>
public class GetGooglePlayPlatformToken(string authServerURL, string gpID, string gpToken, string gpName, string uniqueDeviceIdentifier)
    : GetPlatformTokenWithForm(
        authServerURL, ("gpID", gpID), ("gpTicket", gpToken), ("gpName", gpName), ("uniqueID", uniqueDeviceIdentifier), ("format", "json"));
