@echo off
cd /d "%~dp0"
dotnet build app -c Release -v quiet -nologo || exit /b 1
dotnet exec artifacts\bin\app\release\Tomoshibi.dll %*
