using System.Net;
using System.Net.Http.Headers;

namespace LocalServer.Tests;

/// <summary>Requests from web pages, and forms that aren't valid.</summary>
public class HttpServerTests : ServerTest
{
    private readonly HttpClient http = new();

    public override void Dispose()
    {
        http.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(null, null, true)]
    [InlineData("localhost", null, true)]
    [InlineData("[::1]", null, true)]
    [InlineData("rebound.example", null, false)]
    [InlineData("127.0.0.1.example", null, false)]
    [InlineData("192.168.0.7", null, false)]
    [InlineData(null, "http://page.example", false)]
    [InlineData(null, "null", false)]
    [InlineData(null, null, false, "cross-site")]
    [InlineData(null, null, false, "same-site")]
    [InlineData(null, null, true, "none")]
    public async Task Requests_of_web_pages_get_no_answer(string? host, string? origin, bool answers, string? site = null)
    {
        foreach (var path in new[] { "//auth/android", "/static/global.json", "/events" })
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, Address + path);
            request.Content = new FormUrlEncodedContent([new("auth_id", "page")]);
            if (host != null)
                request.Headers.Host = $"{host}:{request.RequestUri!.Port}";
            if (origin != null)
                request.Headers.Add("Origin", origin);
            if (site != null)
                request.Headers.Add("Sec-Fetch-Site", site);
            if (answers)
                Assert.Equal(HttpStatusCode.OK, await Send(request));
            else
                await Assert.ThrowsAsync<HttpRequestException>(() => Send(request));
        }
        Assert.Equal(answers ? 1 : 0, CountPlayers());
    }

    [Theory]
    [InlineData("auth_id=a%00b", false)]
    [InlineData("auth_id=a%ffb", false)]
    [InlineData("auth_id=a%c3", false)]
    [InlineData("auth_id=a%zz", false)]
    [InlineData("auth_id=a%", false)]
    [InlineData("%00=a", false)]
    [InlineData("auth_id=%C3%a4+%2500%26%3d=&&x&=", true)]
    public async Task A_form_that_cannot_be_decoded_is_a_bad_request(string form, bool isGood)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, Address + "//auth/android");
        request.Content = new StringContent(form, new MediaTypeHeaderValue("application/x-www-form-urlencoded"));
        Assert.Equal(isGood ? HttpStatusCode.OK : HttpStatusCode.BadRequest, await Send(request));
        // The login with the decoded name finds the same player.
        if (isGood)
            await LogIn("ä %00&==");
        Assert.Equal(isGood ? 1 : 0, CountPlayers());
    }

    private int CountPlayers()
    {
        var count = 0;
        Restart(() =>
        {
            using var store = new Store(new DataFolder(Folder));
            count = store.Search<Player>("player", "true").Count;
        });
        return count;
    }

    private async Task<HttpStatusCode> Send(HttpRequestMessage request)
    {
        using var answer = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        return answer.StatusCode;
    }
}
