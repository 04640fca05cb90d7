namespace Halvex.Game;

/// The words of the consent panel. They follow the device's language, whatever the player has chosen for the game.
public record ConsentTexts(string Request, string Agree, string PrivacyPolicy, string TermsOfService)
{
    public static ConsentTexts For(string language) => language switch
    {
        "fr" => new(
            "Pour continuer à jouer, vous devez confirmer que vous acceptez nos conditions d'utilisation et "
                + "que vous avez lu notre politique de confidentialité",
            "D'ACCORD", "Politique de confidentialité ", "Conditions d'utilisation"),
        "de" => new(
            "Wir haben unsere dass du unsere Geschäftsbedingungen und Datenschutzrichtlinie gelesen hast "
                + "und akzeptierst, um weiterzuspielen. ",
            "Akzeptieren", "Datenschutzrichtlinie", "Geschäftsbedingungen"),
        "it" => new(
            "Per continuare a giocare, devi accettare i nostri Termini del servizio e aver letto l'Informativa sulla privacy",
            "ACCETTA", "Informativa sulla privacy", "Termini del servizio"),
        "ja" => new(
            "引き続きゲームをお楽しみいただくには‘以下のプ ライバシーポリシーをお読みいただき、利用規約に ご同意いただく必要があります",
            "同意する", "プライバシーポリシー", "利用規約"),
        "pt" => new(
            "Para continuar jogando, você precisa aceitar nossos Termos de Serviço e estar ciente da nossa "
                + "Política de Privacidade",
            "ACEITAR", "Política de Privacidade", "Termos de Serviço"),
        "ru" => new(
            "Чтобы играть дальше, вам нужно принять условия пользования",
            "Принять", "Политика конфиденциальности", "Условия пользования"),
        "es" => new(
            "Para seguir jugando, debes confirmar que aceptas las condiciones de servicio y que has leído "
                + "la política de privacidad",
            "ACEPTO", "Politica de privacidad", "Condiciones de servicio"),
        _ => new(
            "To continue playing, you need to confirm that you agree to our Terms of Service and have read our Privacy Policy",
            "ACCEPT", "Privacy Policy", "Terms of Service"),
    };
}
