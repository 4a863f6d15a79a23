/*
 * Fills a header and a body with a fixed message whenever the component is enabled, choosing the
 * language by SystemLocale. It neither reads the error code nor takes part in the download, so the
 * same advice appears whatever went wrong.
 */
using vrk.engine.drawing;
using static vrk.core.localization.TextLocalization;

namespace vrk.core.obb;

/// <summary>
/// Says that the expansion file can't be had. The game's own texts may be in that file, so these few are here, in the
/// device's language.
/// </summary>
public sealed class ObbNetworkFailure : Component
{
    /// <summary>
    /// Has to be assigned, like the body: ShowError writes to both without a check, and null! only
    /// quiets the compiler.
    /// </summary>
    [Authored]
    private Text header = null!;

    [Authored]
    private Text body = null!;

    /// <summary>
    /// Each case yields both texts as a pair, so header and body can't end up in different
    /// languages: Locale.de_DE gives "Verbindungsfehler" with the German sentence. A locale without
    /// a case of its own gets English. A new language needs one more case with both texts, placed
    /// before the last one, which matches everything.
    /// </summary>
    public void ShowError(Locale locale) => (header.Value, body.Value) = locale switch
    {
        Locale.pt_BR => (
            "Erro de Conexão",
            "Houve um erro ao efetuar o download de dados. Verifique sua conexão de Internet e tente novamente."),
        Locale.de_DE => (
            "Verbindungsfehler",
            "Während des Herunterladens der Vorladedaten ist ein Fehler aufgetreten. Bitte überprüfe deine Internetverbindung und versuche es erneut."),
        Locale.dk_DK => (
            "Forbindelsesfejl",
            "Der opstod en fejl under download af opstartsdata. Tjek din internetforbindelse, og prøv igen."),
        Locale.es_ES => (
            "Error de conexión",
            "Se ha producido un error al descargar datos de precarga. Por favor, comprueba tu conexión a internet e inténtalo de nuevo."),
        Locale.fr_FR => (
            "Erreur de connexion",
            "Une erreur est apparue lors du téléchargement des données de précharge. Veuillez vérifier votre connexion Internet et essayer de nouveau."),
        Locale.fi_FI => (
            "Yhteysvirhe",
            "Esilataustietoja ladattaessa tapahtui virhe. Tarkista Internet-yhteytesi toimivuus ja yritä uudelleen."),
        Locale.it_IT => (
            "Errore di connessione",
            "Si è verificato un errore durante il download dei dati di caricamento iniziali. Controlla lo stato del collegamento a Internet e riprova."),
        Locale.nl_NL => (
            "Verbindingsfout",
            "Er is een fout opgetreden bij het downloaden van preloadgegevens. Controleer je internetverbinding en probeer het nog eens."),
        Locale.no_NO => (
            "Forbindelsesfeil",
            "Det oppsto en feil under nedlasting av forhåndslastingsdata. Sjekk Internett-forbindelsen og prøv igjen."),
        Locale.ru_RU => (
            "Ошибка соединения",
            "При загрузке предварительных данных произошла ошибка. Проверь подключение к Интернету и повтори попытку."),
        Locale.se_SE => (
            "Anslutningsfel",
            "Ett fel uppstod vid nedladdning av förladdningsdata. Kontrollera din internetanslutning och försök igen."),
        _ => (
            "Connection Error",
            "An error occurred when downloading preload data. Please check your Internet connection and try again."),
    };

    /// <summary>
    /// Runs at each enabling, so a text that a caller chose through ShowError lasts only until the
    /// component is enabled again.
    /// </summary>
    protected override void OnEnabled() => ShowError(SystemLocale);
}
