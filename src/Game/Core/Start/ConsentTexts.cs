/*
 * Supplies the four texts that `AndroidPermissions.AskForConsent` copies to its labels before it
 * shows the panel. `For` picks them by language code and builds a new record on each call. The
 * texts are in the code rather than fetched through `LoadLanguage`.
 */
namespace Halvex.Game;

/// The words of the consent panel. They follow the device's language, whatever the player has chosen for the game.
public record ConsentTexts(string Request, string Agree, string PrivacyPolicy, string TermsOfService)
{
    /// <summary>
    /// The match is exact and case-sensitive, so "FR" or "pt-BR" gets the English default, as does
    /// null. "ko" has no entry either: a Korean device reads English here, and `AndroidPermissions`
    /// turns on its separate Korean notice. The arguments are positional and all strings, so the
    /// compiler won't notice two in the wrong order: request, button, privacy title, terms title. A
    /// new language goes above the `_` case, which catches everything left.
    /// </summary>
    public static ConsentTexts For(string language) => language switch
    {
        "fr" => new(
            "Pour continuer à jouer, vous devez confirmer que vous acceptez nos conditions d'utilisation et "
                + "que vous avez lu notre politique de confidentialité",
            "D'ACCORD", "Politique de confidentialité", "Conditions d'utilisation"),
        "de" => new(
            "Um weiterzuspielen, bestätige bitte, dass du unsere Geschäftsbedingungen akzeptierst und "
                + "unsere Datenschutzrichtlinie gelesen hast.",
            "Akzeptieren", "Datenschutzrichtlinie", "Geschäftsbedingungen"),
        "it" => new(
            "Per continuare a giocare, devi accettare i nostri Termini del servizio e aver letto l'Informativa sulla privacy",
            "ACCETTA", "Informativa sulla privacy", "Termini del servizio"),
        "ja" => new(
            "引き続きゲームをお楽しみいただくには、以下のプライバシーポリシーをお読みいただき、利用規約にご同意いただく必要があります。",
            "同意する", "プライバシーポリシー", "利用規約"),
        "pt" => new(
            "Para continuar jogando, você precisa aceitar nossos Termos de Serviço e estar ciente da nossa "
                + "Política de Privacidade",
            "ACEITAR", "Política de Privacidade", "Termos de Serviço"),
        "ru" => new(
            "Чтобы играть дальше, прими условия пользования и прочитай политику конфиденциальности",
            "Принять", "Политика конфиденциальности", "Условия пользования"),
        "es" => new(
            "Para seguir jugando, debes confirmar que aceptas las condiciones de servicio y que has leído "
                + "la política de privacidad",
            "ACEPTO", "Política de privacidad", "Condiciones de servicio"),
        "tr" => new(
            "Oynamaya devam etmek için hizmet şartlarımızı kabul ettiğini ve gizlilik politikamızı okuduğunu onaylaman gerekiyor",
            "KABUL EDİYORUM", "Gizlilik politikası", "Hizmet şartları"),
        "zh" => new(
            "要继续游戏，请确认你同意我们的服务条款，并已阅读我们的隐私政策。",
            "同意", "隐私政策", "服务条款"),
        _ => new(
            "To continue playing, you need to confirm that you agree to our Terms of Service and have read our Privacy Policy",
            "ACCEPT", "Privacy Policy", "Terms of Service"),
    };
}
