"""Shows a page as televisions of 2022 would: the browser within Debian's Qt is Chromium 87.

It is told expressions, each a text in JSON and a line of its own, and answers with what they come to there.
"""
import json
import sys

from PyQt5.QtCore import QSocketNotifier, QUrl
from PyQt5.QtWebEngineWidgets import QWebEngineView
from PyQt5.QtWidgets import QApplication

app = QApplication([sys.argv[0], "--no-sandbox"])
view = QWebEngineView()
view.resize(1920, 1080)
view.setUrl(QUrl(sys.argv[1]))
view.show()


def evaluate():
    line = sys.stdin.readline()
    if not line:
        return app.quit()
    view.page().runJavaScript(json.loads(line), lambda result: print(json.dumps(result), flush=True))


told = QSocketNotifier(sys.stdin.fileno(), QSocketNotifier.Read)
told.activated.connect(evaluate)
app.exec_()
