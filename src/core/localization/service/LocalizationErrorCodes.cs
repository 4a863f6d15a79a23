/*
 * Holds the code that LocalizationProvider reports when neither answer nor store has releases.
 */
namespace vrk.core.localization.service;

public static class LocalizationErrorCodes
{
    public const int LOCALE_NOT_SUPPORTED_BY_SERVER = 2700200;
}
