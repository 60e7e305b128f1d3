using System.Text;

namespace Lantern.Practice;

/// <summary>A page for the browser, in the game's colours.</summary>
internal static class WebPage
{
    /// <param name="body">HTML; whatever players wrote is encoded already.</param>
    public static WebAnswer Make(string body) => new(200, Encoding.UTF8.GetBytes($$"""
        <!doctype html>
        <meta charset="utf-8">
        <meta name="viewport" content="width=device-width">
        <title>Lantern</title>
        <style>
        body { margin: 0; min-height: 100vh; display: grid; place-items: center }
        body { background: #17120f; color: #ecdcb8; font: 18px/1.6 Georgia, serif }
        main { max-width: 30em; margin: 2em; padding: 2em 3em; text-align: center }
        main { border: 1px solid #8d6b35; border-radius: 6px; background: #241b16 }
        h1 { color: #e8b95a; font-weight: normal }
        button { margin-top: 1em; padding: .5em 2.5em; border: 0; border-radius: 4px; font: inherit; cursor: pointer }
        button { background: #a8322a; color: #fff3d6 }
        </style>
        <main>{{body}}</main>
        """), "text/html; charset=utf-8");
}
