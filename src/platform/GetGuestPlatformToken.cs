namespace vrk.platform;

/// <summary>Asks for the token of a device's guest.</summary>
public class GetGuestPlatformToken(string authServerURL, string uniqueDeviceIdentifier)
    : GetPlatformTokenWithForm(authServerURL, ("uniqueID", uniqueDeviceIdentifier), ("format", "json"));
