/*
 * Mails a request to delete a player's data and reports the outcome to one callback. The static
 * properties hold the server, the addresses and the account, and must be filled in before
 * SendMailForDataRemoval, which builds the text, lets Send deliver it and turns the result into
 * MailSent or MailNotSent.
 */
namespace TessalySDK;

using System.Net;
using System.Net.Mail;
using System.Text;

public interface IDataConsentManager
{
    void MailSent();
    void MailNotSent(bool hasBeenCancelled);
}

/// <summary>Asks by mail for a player's data to be deleted. Whoever calls it brings the account.</summary>
public static class DataConsentManager
{
    private static IDataConsentManager? _callbacks;

    public static string SMTPAddress { get; set; } = "";
    public static int SMTPPort { get; set; } = 587;
    public static string From { get; set; } = "";
    public static string Password { get; set; } = "";
    public static string To { get; set; } = "";
    public static bool EnableSSL { get; set; } = true;
    public static bool UseDefaultCredentials { get; set; }

    public static void SetCallback(IDataConsentManager? callbacks) => _callbacks = callbacks;

    public static async Task SendMailForDataRemoval(TextParameters? parameters)
    {
        // Without parameters there is no mail and no callback either, so a caller must not wait
        // for one.
        if (parameters is not { Count: > 0 })
            return;
        try
        {
            // Each pair becomes a line of its own: the key "id" with the value "42" gives "id :
            // 42".
            await Game.Current.Background.Follow(Send(string.Concat(parameters.Select(p => $"{p.Key} : {p.Value}\n"))));
        }
        catch (Exception e)
            when (e is SmtpException or OperationCanceledException or InvalidOperationException or ArgumentException or FormatException)
        {
            Log.Info(e is OperationCanceledException ? "[Test] Send canceled test state" : $"[Test] [ test state ]  {e.Message}");
            _callbacks?.MailNotSent(e is OperationCanceledException);
            return;
        }
        Log.Info("[Test] Message sent.");
        _callbacks?.MailSent();
    }

    private static async Task Send(string lines)
    {
        using var client = new SmtpClient(SMTPAddress, SMTPPort) { EnableSsl = EnableSSL, UseDefaultCredentials = UseDefaultCredentials };
        // The account is set after UseDefaultCredentials, because assigning that property on the
        // client resets its credentials.
        if (!UseDefaultCredentials)
            client.Credentials = new NetworkCredential(From, Password);
        using var mail = new MailMessage(new MailAddress(From, "Your Name", Encoding.UTF8), new MailAddress(To))
        {
            Subject = "User Data Removal",
            SubjectEncoding = Encoding.UTF8,
            Body = "This is an email to ask for the removal of a user data. \n" + lines,
            BodyEncoding = Encoding.UTF8,
        };
        // Awaited here rather than returned, since client and mail are disposed when the method
        // ends and must last until the sending is over.
        await client.SendMailAsync(mail).ConfigureAwait(false);
    }
}
